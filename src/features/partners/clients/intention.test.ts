/*
 * Checks the rules and the sent fields for new intentions and for corrections of a stored contact.
 * The two differ in how they treat an emptied record and an empty budget, and most cases here pin
 * down one side of that difference.
 */
import { expect, it } from 'vitest'
import type { FollowUp } from '@/api/types/partner'
import { firstFault } from '@/shared/forms/use-faults'
import { storedBreaks, template } from './follow-record'
import { correctionFields, correctionOf, correctionRules, newFields, newIntention, newRules } from './intention'

const follow: FollowUp = {
  id: 7,
  intention_order_id: 3,
  created_at: '2026-05-20 10:00:00',
  follow_method: '',
  intention_project: '水光注射',
  follow_status: '跟进中',
  customer_name: '罗汀',
  company_name: '厦门澜屿白医疗美容门诊部',
  intention_organization: 1,
  intention_price: 0,
}

it('asks for whoever was only typed: a name alone belongs to nobody', () => {
  const draft = { ...newIntention(), client: '罗汀', intention_project: '水光注射', company: '澜屿白', intention_organization: 1 }
  expect(firstFault(draft, newRules)?.[1]).toBe('该用户不存在 请重新选择')
  // The id is what makes the typed name count; the name itself stays the same.
  expect(firstFault({ ...draft, customer_id: 2 }, newRules)).toBeUndefined()
  expect(firstFault({ ...draft, customer_id: 2, intention_organization: undefined }, newRules)?.[1]).toBe('该意向机构不存在 请重新输入')
  // An emptied record counts as not written, so a new intention needs no contact method for it.
  // The correction further down does need one.
  expect(firstFault({ ...draft, customer_id: 2, follow_record: '' }, newRules)).toBeUndefined()
})

it('corrects a contact without inventing a record, and keeps one that was there', () => {
  const draft = correctionOf(follow)
  expect(draft).toMatchObject({ follow_record: template, intention_price: '', state: '跟进中', reserve_at: '' })
  expect(correctionFields(draft, follow)).not.toHaveProperty('follow_record')
  expect(correctionFields(draft, follow)).toMatchObject({ intention_price: 0, follow_type: 0 })
  // Once a record was stored, even the bare template is sent, since going back to it is a change.
  expect(correctionFields(draft, { ...follow, follow_record: '旧' })).toHaveProperty('follow_record', storedBreaks(template))
  expect(firstFault({ ...draft, follow_record: '' }, correctionRules)?.[1]).toBe('请选择跟进方式')
})

// '12,000.00' is no number to `Number`, so it is not taken for zero and stays as text. '0.00' is
// zero: it opens as an empty field and goes out as 0.
it.each([
  ['3000-5000', '3000-5000'],
  ['12,000.00', '12,000.00'],
  ['0.00', 0],
  [undefined, 0],
])('sends a budget of %s as it came while nobody changes it', (intention_price, sent) => {
  const stored = { ...follow, intention_price } as FollowUp
  expect(correctionFields(correctionOf(stored), stored).intention_price).toBe(sent)
})

it('sends the untouched template of a new intention as the server knows it', () => {
  expect(newFields(newIntention())).toMatchObject({ follow_record: storedBreaks(template), follow_type: 0 })
})
