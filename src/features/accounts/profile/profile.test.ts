import { expect, it } from 'vitest'
import type { ProfileFields } from '@/api/types/accounts'
import { hasChanged, userDataOf } from './profile'

const bare = { name: '小满', avatar: null }
const full = { ...bare, info: { sex: 2, birthday: '1994-03-16', desc: null, city_name: '厦门市', province_id: 350000, city_id: 350200 } }

it.each([bare, full])('an untouched form has nothing to save', (user) => {
  expect(hasChanged(user, userDataOf(user))).toBe(false)
})

it('the same city, chosen again, is no change', () => {
  expect(hasChanged(full, { ...userDataOf(full), province_id: '350000', city_id: '350200' })).toBe(false)
})

it.each<[Partial<ProfileFields>]>([[{ sex: 1 }], [{ desc: '' }], [{ avatar: 'upload/1.jpg' }], [{ province_id: '350000', city_id: '350100' }]])(
  '%o is a change',
  (change) => {
    expect(hasChanged(full, { ...userDataOf(full), ...change })).toBe(true)
  },
)

it('a first choice leaves the other fields empty', () => {
  const userData = { ...userDataOf(bare), sex: 1 }
  expect(hasChanged(bare, userData)).toBe(true)
  expect(userData).toMatchObject({ birthday: '', desc: '', province_id: '', city_id: '', city_name: '', age: '', id: null })
})
