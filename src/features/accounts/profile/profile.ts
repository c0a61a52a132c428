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

/** The server gives places as numbers, the picker as texts. */
const isSame = (one: unknown, other: unknown) => one === other || (!!one && String(one) === String(other))

/** What somebody changed in the form. Whatever they left alone may have been changed elsewhere meanwhile. */
export function changesOf(former: ProfileFields, userData: ProfileFields): Partial<ProfileFields> {
  const fields = Object.keys(userData) as (keyof ProfileFields)[]
  return Object.fromEntries(fields.filter((field) => !isSame(userData[field], former[field])).map((field) => [field, userData[field]]))
}
