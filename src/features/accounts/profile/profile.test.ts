import { expect, it } from 'vitest'
import type { ProfileFields } from '@/api/types/accounts'
import { changesOf, userDataOf } from './profile'

const bare = { name: '小满', avatar: null }
const full = { ...bare, info: { sex: 2, birthday: '1994-03-16', desc: null, city_name: '厦门市', province_id: 350000, city_id: 350200 } }

it.each([bare, full])('an untouched form has nothing to save', (user) => {
  expect(changesOf(userDataOf(user), userDataOf(user))).toEqual({})
})

it('the same city, chosen again, is no change', () => {
  expect(changesOf(userDataOf(full), { ...userDataOf(full), province_id: '350000', city_id: '350200' })).toEqual({})
})

it.each<[Partial<ProfileFields>]>([[{ sex: 1 }], [{ desc: '' }], [{ avatar: 'upload/1.jpg' }], [{ city_id: '350100' }]])(
  'only %o is taken from the form: the rest may have changed elsewhere',
  (change) => {
    expect(changesOf(userDataOf(full), { ...userDataOf(full), ...change })).toEqual(change)
  },
)
