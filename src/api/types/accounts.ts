import type { Id } from './common'

/** The `data` of a login reply; whatever else the server put there is kept with it. */
export type Token = {
  access_token: string
  refresh_token?: string
  expires_in?: number | string
}

export interface BoundAccount {
  type: 'weixin' | 'weibo' | 'qq'
  name: string
}

export type UserInfo = {
  id: Id
  name: string
  /** A path under the image base or a full web address. */
  avatar: string | null
  mobile: string
  /** 1: a login password is set. */
  has_pwd: number
  info?: UserDetails | null
}

export type UserDetails = {
  /** 0 not set, 1 male, 2 female. */
  sex?: number
  age?: number
  birthday?: string
  desc?: string | null
  city_name?: string
  province_id?: Id
  city_id?: Id
}

export interface MyCentre {
  id: number
  /** 2: may redeem order codes; 3: has no public home page. */
  type: number
  mobile: string
  follow_num: number
  fans_num: number
  video_status: number
  /** 1: a city partner. */
  is_partner: number
  /** 1: owns a local beauty shop. */
  life_beauty_user: number
  unpaid: number
  unused: number
  not_refund: number
  not_diary: number
}

/** Someone or something that can be followed: user, institution, doctor, craftsman, factory, association. */
export interface FollowedAccount {
  id: Id
  name?: string
  technician_name?: string
  avatar?: string | null
  image?: string | null
  is_certify?: number
  desc?: string | null
  stores_name?: string
  good_at?: string
  city_name?: string
  address?: string
  /** On the fans list: 1 when the user follows back. */
  isFollow?: number
}

export interface Booking {
  id: Id
  company_name: string
  name: string
  mobile: string
  /** 1 booked, 2 cancelled. */
  booking_status: number
  /** Of a booking for a clinic's event: the sign-up whose code is shown there. */
  activity_id?: Id
}

export type AddressRecord = {
  id: Id
  receiver_name: string
  receiver_mobile: string
  province_code: Id
  city_code: Id
  district_code: Id
  /** The names of province, city and district, joined by "/". */
  region: string
  address: string
  is_default: number
}

export interface City {
  id?: Id
  /** The administrative code; 0 stands for all cities. */
  code: Id
  name: string
}

export interface Province extends City {
  child?: City[]
}
