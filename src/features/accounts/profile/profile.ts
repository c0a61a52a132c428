import type { ProfileFields, UserInfo } from '@/api/types/accounts'

export const userDataOf = ({ avatar, name = '', info }: Partial<UserInfo>): ProfileFields => ({
  avatar: avatar || null,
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
