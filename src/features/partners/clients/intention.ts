/*
 * Holds the draft, the rules and the sent fields for an intention, both when it is new and when a
 * stored contact is corrected. Both ways share one draft shape and the `common` rules, and each
 * has its own function for what is sent. Records have the field's line breaks in the draft and the
 * server's when sent.
 */
import type { Id } from '@/api/types/common'
import type { FollowUp } from '@/api/types/partner'
import type { Rule } from '@/shared/forms/use-faults'
import { isWritten, storedBreaks, template, typedBreaks } from './follow-record'

export const states = ['跟进中', '已促成'].map((name) => ({ value: name, name }))

/**
 * `client` and `company` are only the text that is shown; the ids beside them say who is meant,
 * and `undefined` means nobody has been picked.
 */
export const newIntention = () => ({
  client: '',
  customer_id: undefined as Id | undefined,
  follow_method: '',
  reserve_at: '',
  state: '',
  intention_project: '',
  annotation: '',
  intention_price: '',
  company: '',
  intention_organization: undefined as Id | undefined,
  follow_record: template,
})
export type IntentionDraft = ReturnType<typeof newIntention>

/** A stored contact with a client, opened to be corrected. */
export const correctionOf = (follow: FollowUp): IntentionDraft => ({
  ...newIntention(),
  client: follow.customer_name,
  follow_method: follow.follow_method,
  reserve_at: follow.reserve_at ?? '',
  state: follow.arrival_at ? '已促成' : '跟进中',
  intention_project: follow.intention_project,
  // A budget may also read "3000-5000"
  intention_price: Number(follow.intention_price) === 0 ? '' : String(follow.intention_price ?? ''),
  company: follow.company_name ?? '',
  intention_organization: follow.intention_organization || undefined,
  follow_record: follow.follow_record ? typedBreaks(follow.follow_record) : template,
})

/**
 * The empty text is checked before the missing id, so an empty field asks for a company and only a
 * typed one is called unknown. `correctionOf` turns an organization of 0 into `undefined` for the
 * same check.
 */
const common: Rule<IntentionDraft>[] = [
  ['intention_project', '请输入客户的意向项目'],
  ['company', '请输入客户的意向机构'],
  ['company', '该意向机构不存在 请重新输入', ({ intention_organization }) => intention_organization === undefined],
]

/**
 * The contact method is needed only once the record says something: the bare template and an empty
 * text both pass without it.
 */
export const newRules: Rule<IntentionDraft>[] = [
  ['client', '请选择客户的姓名'],
  ['client', '该用户不存在 请重新选择', ({ customer_id }) => customer_id === undefined],
  ...common,
  ['follow_method', '请选择跟进方式', ({ follow_method, follow_record }) => isWritten(follow_record) && !follow_method],
]

/** An emptied record is a change like any other. */
export const correctionRules: Rule<IntentionDraft>[] = [
  ...common,
  ['follow_method', '请选择跟进方式', ({ follow_method, follow_record }) => follow_record !== template && !follow_method],
]

/**
 * Every other state, the empty one included, gives 0.
 */
const typeOf = (state: string) => (state === '已促成' ? 1 : 0)

/**
 * The two names are dropped and their ids stay in `fields`. An empty budget is left out here,
 * whereas a correction sends 0 for it.
 */
export const newFields = ({ client, company, state, intention_price, follow_record, ...fields }: IntentionDraft) => ({
  ...fields,
  follow_type: typeOf(state),
  follow_record: storedBreaks(follow_record),
  ...(intention_price && { intention_price }),
})

/** Whose intention it is, and what was noted about it at first, stay as they are. */
export const correctionFields = (
  { client, company, customer_id, annotation, state, intention_price, follow_record, ...fields }: IntentionDraft,
  { id, intention_order_id, follow_record: stored }: FollowUp,
) => ({
  ...fields,
  id,
  intention_order_id,
  follow_type: typeOf(state),
  intention_price: intention_price || 0,
  ...((stored || follow_record !== template) && { follow_record: storedBreaks(follow_record) }),
})
