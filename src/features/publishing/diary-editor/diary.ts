import { isSameId } from '@/api/same-id'
import type { DiaryScores, Relation } from '@/api/types/diary'
import type { Id } from '@/api/types/common'
import type { Doctor } from '@/api/types/hospital'
import { dateText } from '@/shared/time/dates'
import { useStoredDraft } from '@/shared/forms/use-stored-draft'

/** A diary while it is written. */
export interface DiaryDraft {
  /** What it says. */
  title: string
  images: string[]
  /** Proofs of the purchase, for the platform alone. */
  consume_voucher: string[]
  scores: DiaryScores
  /** What it is about. */
  relateItem?: Relation
  /** The doctor of an order or a treatment; what was bought at a clinic or from a doctor. */
  secondRelateItem?: Relation
  /** A clinic's doctor. */
  tRelateItem?: Relation
  /** The day of the treatment, "2026-05-20". */
  experience_time: string
}

export const newDiary = (): DiaryDraft => ({ title: '', images: [], consume_voucher: [], scores: {}, experience_time: '' })

export const useDiaryDraft = () => useStoredDraft('createDairy', newDiary)

export type RelationLevel = 'relateItem' | 'secondRelateItem' | 'tRelateItem'

const isSame = (one: Relation | undefined, other: Relation) => one?.type === other.type && isSameId(one.item.id, other.item.id)

/** Something that would be a loss. */
export const hasContent = ({ title, images, consume_voucher }: DiaryDraft): boolean => Boolean(title || images.length || consume_voucher.length)

/** Whether this choice makes it a diary about something else: what was written about the former thing goes. */
export const startsAnew = ({ relateItem }: DiaryDraft, chosen: Relation): boolean => !!relateItem && !isSame(relateItem, chosen)

export function relate(draft: DiaryDraft, relation: Relation, level: RelationLevel = 'relateItem') {
  if (level === 'relateItem') {
    if (isSame(draft.relateItem, relation)) return
    if (draft.relateItem) unrelate(draft)
  }
  draft[level] = relation
}

/** Empties the diary together with what it was about. */
export const unrelate = (draft: DiaryDraft) => Object.assign(draft, newDiary(), { relateItem: undefined, secondRelateItem: undefined, tRelateItem: undefined })

/** The clinic that everything else in the diary belongs to. */
export const clinicOf = ({ type, item }: Relation): Id | undefined => (type === 3 ? item.id : item.company?.id)

/** The doctors to choose from. One who was found elsewhere stands first. */
export const doctorRow = (doctors: Doctor[], chosen?: Doctor): Doctor[] =>
  !chosen || doctors.some(({ id }) => id === chosen.id) ? doctors : [chosen, ...doctors.slice(0, -1)]

/** Whole days from a date until today; below 0 for a date that is still to come. */
export const daysSince = (date: string, today = dateText()): number => (Date.parse(today) - Date.parse(date)) / 86_400_000

const idFields = { 1: 'order_id', 2: 'goods_id', 3: 'company_id', 4: 'doctor_id' } as const

/** The diary as the server takes it. */
export function submissionOf(draft: DiaryDraft, is_private: number) {
  const { title, scores, relateItem, secondRelateItem, tRelateItem, experience_time, ...written } = draft
  const related = [relateItem, secondRelateItem, tRelateItem].flatMap((relation) => relation ?? [])
  const day = experience_time ? daysSince(experience_time) : 0
  return {
    ...written,
    content: title,
    type: relateItem?.type ?? -1,
    ...Object.fromEntries(related.map(({ type, item }) => [idFields[type], item.id])),
    ...(day > 0 && { postoperative_day: day }),
    ...(experience_time && { experience_time }),
    ...scores,
    is_private,
  }
}
