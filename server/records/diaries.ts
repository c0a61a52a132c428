import type { DiaryEntry } from '@/api/types/diary'
import treatmentSeeds from '../content/diaries.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { accountOf } from './accounts'
import { isMarked, likesOf } from './marks'
import { postPictures } from './pictures'
import { popularity, type Reader } from './reader'
import { Table, without } from './table'
import { plainText } from './texts'
import { dateText, daysAgo } from './times'

/** What somebody wrote about a treatment, for example on the fourth day after it. */
export interface Diary {
  id: number
  creator_id: number
  /** What it is about; 0 for nothing of the kind. */
  order_id: number
  goods_id: number
  company_id: number
  doctor_id: number
  /** Day of the treatment, "2026-05-20", and how many days later this was written. */
  experience_time: string
  postoperative_day: number
  /** Its heading. Who writes in the app gives none: see `headingOf`. */
  name: string
  /** HTML. */
  content: string
  images: string[]
  /** Pictures that prove the purchase. Nobody but their owner sees them. */
  vouchers: string[]
  /** In half steps up to 5; what was not rated is missing. */
  scores: Partial<Record<(typeof aspects)[number], number>>
  is_private: number
  /** 1 approved, 0 waiting. */
  is_audit: number
  audit_note: string
  /** Likes from before this world began. */
  earlier_likes: number
  /** Dewbit that it brought its writer. */
  earned?: number
  /** Milliseconds. */
  created_at: number
}

/** Clinic, service, effect and doctor. */
export const aspects = ['milieus', 'services', 'effects', 'professions'] as const

export const diaries = perWorld(
  (world) =>
    new Table(
      treatmentSeeds.flatMap(({ entries, days_ago, id: treatment, creator_id, goods_id, company_id, doctor_id, ...scores }) =>
        entries.map(({ pictures, ...entry }): Diary => ({
          ...entry,
          creator_id,
          order_id: 0,
          goods_id,
          company_id,
          doctor_id,
          experience_time: dateText(daysAgo(world, days_ago)),
          images: postPictures(entry.id, pictures ?? (entry.id % 3) + 1),
          vouchers: treatment % 4 === 0 ? [] : ['licence/1.jpg'],
          scores,
          is_private: 0,
          is_audit: 1,
          audit_note: '',
          earlier_likes: popularity(entry.id, 240),
          created_at: daysAgo(world, days_ago - entry.postoperative_day),
        })),
      ),
    ),
)

/** Others see a diary once it was approved, unless its writer keeps it private. */
const isPublic = ({ is_audit, is_private }: Diary): boolean => is_audit === 1 && !is_private

export const publicDiaries = (world: World): Diary[] => diaries(world).all.filter(isPublic)

/** How many people can read about a clinic's or a doctor's work. */
export const casesOf = (world: World, at: 'company_id' | 'doctor_id', id: number): number => publicDiaries(world).filter((diary) => diary[at] === id).length

export const isDiaryReadable = (userId: number, diary: Diary): boolean => isPublic(diary) || (userId > 0 && diary.creator_id === userId)

/** The diary with this id, if this person may read it. */
export function diaryFor({ world, userId }: Pick<Reader, 'world' | 'userId'>, id: number): Diary | undefined {
  const diary = diaries(world).find(id)
  return diary && isDiaryReadable(userId, diary) ? diary : undefined
}

export const headingOf = ({ name, content }: Diary): string => name || plainText(content).slice(0, 30)

/** All that lists of diaries may tell. */
export function diaryRow({ world, userId }: Reader, diary: Diary): DiaryEntry & { id: number; content: string } {
  const creator = accountOf(world, diary.creator_id)
  const { id, images, creator_id, is_audit, audit_note, is_private } = diary
  const name = headingOf(diary)
  return {
    id,
    name,
    title: name,
    content: diary.content,
    images,
    consume_voucher: Number(diary.vouchers.length > 0),
    creator_id,
    creator_name: creator?.name ?? '已注销用户',
    creator_avatar: creator?.avatar ?? '',
    like_id: isMarked(world, 'like', userId, 'diary', id) ? 1 : null,
    like_num: likesOf(world, 'diary', diary),
    is_audit,
    audit_note,
    is_private,
  }
}

/** The card that most lists show. */
export const diaryCard = (reader: Reader, diary: Diary) => without(diaryRow(reader, diary), 'content')
