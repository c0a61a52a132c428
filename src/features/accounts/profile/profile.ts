import type { Id } from '@/api/types/common'
import type { UserInfo } from '@/api/types/accounts'

/** What the profile form edits, and sends whole. */
export type UserData = {
  avatar: string | null
  name: string
  /** 1 male, 2 female. */
  sex: number | ''
  birthday: string
  desc: string | null
  province_id: Id
  city_id: Id
  /** The server names the city by its id. */
  city_name: ''
  age: ''
  id: null
}

export const userDataOf = ({ avatar = null, name = '', info }: Partial<UserInfo>): UserData => ({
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

export function hasChanged(user: Partial<UserInfo>, userData: UserData): boolean {
  const former = userDataOf(user)
  // The server gives the city as a number, the picker as a text
  return edited.some((field) => (field === 'city_id' ? String(userData[field]) !== String(former[field]) : userData[field] !== former[field]))
}
