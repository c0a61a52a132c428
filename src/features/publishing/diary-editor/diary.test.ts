import { expect, it } from 'vitest'
import type { Relation } from '@/api/types/diary'
import { dateText } from '@/shared/time/dates'
import { daysSince, doctorRow, newDiary, relate, submissionOf } from './diary'

const company = { id: 3, name: '澜屿白' }
const order = (id: number): Relation => ({ type: 1, item: { id, company, goods_money: '680' } })
const goods: Relation = { type: 2, item: { id: 20, name: '光子嫩肤', company } }
const clinic: Relation = { type: 3, item: { id: 3, name: '澜屿白', logo: '', scores: '4.5' } }
const doctor = { id: 40, name: '沈砚宁', avatar: '' }

it('sends the ids of all that the diary is about', () => {
  const idsOf = (...relations: Relation[]) => {
    const [relateItem, secondRelateItem, tRelateItem] = relations
    const { content, images, consume_voucher, is_private, ...rest } = submissionOf({ ...newDiary(), relateItem, secondRelateItem, tRelateItem }, 0)
    expect([content, images, consume_voucher, is_private]).toEqual(['', [], [], 0])
    return rest
  }
  expect(idsOf()).toEqual({ type: -1 })
  expect(idsOf(order(10), { type: 4, item: doctor })).toEqual({ type: 1, order_id: 10, doctor_id: 40 })
  expect(idsOf(clinic, goods, { type: 4, item: doctor })).toEqual({ type: 3, company_id: 3, goods_id: 20, doctor_id: 40 })
  expect(idsOf({ type: 4, item: doctor }, order(10))).toEqual({ type: 4, doctor_id: 40, order_id: 10 })
})

it('sends the scores that were given, also a 0, and the day of the treatment, today too', () => {
  const sent = submissionOf(
    {
      ...newDiary(),
      scores: { milieus: 0 },
      experience_time: dateText(),
    },
    1,
  )
  expect(sent).toMatchObject({ milieus: 0, is_private: 1, experience_time: expect.any(String) })
  expect(sent).not.toHaveProperty('services')
  expect(sent).not.toHaveProperty('postoperative_day')
})

it('counts whole days', () => {
  expect(['2026-05-20', '2026-05-19', '2026-05-21', '2026-02-28'].map((date) => daysSince(date, '2026-05-20'))).toEqual([0, 1, -1, 81])
})

it('keeps what was written when it first gets a subject, not when that changes', () => {
  const draft = { ...newDiary(), title: '第四天', images: ['a'] }
  relate(draft, order(10))
  relate(draft, { type: 4, item: doctor }, 'secondRelateItem')
  relate(draft, order(10))
  expect(draft).toMatchObject({ title: '第四天', images: ['a'], secondRelateItem: { type: 4 } })
  relate(draft, order(11))
  expect(draft).toMatchObject({ title: '', images: [], secondRelateItem: undefined, relateItem: { item: { id: 11 } } })
})

it('shows a doctor who was found elsewhere first', () => {
  const doctors = [1, 2, 3].map((id) => ({ id, name: `${id}`, avatar: '' }))
  expect(doctorRow(doctors, doctors[1]).map(({ id }) => id)).toEqual([1, 2, 3])
  expect(doctorRow(doctors, doctor).map(({ id }) => id)).toEqual([40, 1, 2])
})
