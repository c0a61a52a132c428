import type { ProfileFields, UserInfo } from '@/api/types/accounts'

export const userDataOf = ({ avatar = null, name = '', info }: Partial<UserInfo>): ProfileFields => ({
  avatar,
  name,
  sex: info?.sex ?? '',
  birthday: info?.birthday ?? '',
  desc: info?.desc === undefined ? '' : info.desc,
  province_id: info?.province_id ?? '',
  city_id: info?.city_id ?? '',
  city_name: '',
  age: '',
  id: null,
})

const edited = ['avatar', 'name', 'sex', 'birthday', 'desc', 'city_id'] as const

export function hasChanged(user: Partial<UserInfo>, userData: ProfileFields): boolean {
  const former = userDataOf(user)
  // The server gives the city as a number, the picker as a text
  return edited.some((field) => (field === 'city_id' ? String(userData[field]) !== String(former[field]) : userData[field] !== former[field]))
}
