import type { Id, Refused } from './common'
import type { ContentItem } from './content'
import type { MemberAds } from './home'
import type { PageQuery, PagedInside, Reply } from './reply'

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
  avatar?: string
  mobile: string
  /** 1: a login password is set. */
  has_pwd: number
  info?: UserDetails
}

export type UserDetails = {
  /** 0 not set, 1 male, 2 female. */
  sex?: number
  age?: number
  birthday?: string
  desc?: string
  city_name?: string
  province_id?: Id
  city_id?: Id
}

/** What a member can change of it, and is sent whole. */
export interface ProfileFields {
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
  avatar?: string
  image?: string
  is_certify?: number
  desc?: string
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

/** The phone on which somebody logs in. */
export interface DeviceFields {
  equipment_vendor?: string
  equipment_model?: string
  uuid?: string
  imsi?: string
}

/** What proves a social account: its id together with the provider's own token. */
export interface SocialProof {
  type: string
  open_id: string
  provider_token: string
  /** Of WeChat alone. */
  unionid?: string
}

/** Whose number it is: shown by an SMS code, or by the carrier's token. */
export interface PhoneProof {
  mobile?: string
  verify_code?: string
  token?: string
  appid?: string
  appkey?: string
}

export interface AccountsCalls {
  'POST /login': { marker: 'status_code'; sends: DeviceFields & { mobile: string; password: string; source: string; clientId: string }; gives: Reply<Token> }
  'GET /user': { marker: 'code'; gives: Reply<UserInfo> }
  'GET /logout': { marker: 'status_code'; gives: Reply }
  'POST /register': { gives: Reply }
  'POST /v1/verify-code/captcha/for-register': {
    marker: 'code'
    sends: { phone: string }
    gives: Reply<Refused> & { captcha_image_content: string; captcha_key: string }
  }
  'POST /v1/verify-code/verify': { marker: 'code'; sends: { verify_code: string; cache_key: string }; gives: Reply<Refused> & { cache_key: string } }
  'POST /v1/verify-code/sms': {
    marker: 'code'
    sends: { phone: string; /** What the code is for. */ scene?: string }
    gives: Reply<Refused & { code?: number }> & { cache_key: string }
  }
  'POST /v1/register': {
    marker: 'code'
    sends: DeviceFields & { source: string; cache_key: string; verify_code: string; password: string; password_confirmation: string }
    gives: Reply<Refused>
  }
  'POST /v1/login': {
    marker: 'code'
    sends: DeviceFields & { cache_key: string; verify_code: string; source: string; clientId: string }
    gives: Reply<Token & Refused>
  }
  'GET /third_party_login': { marker: 'code'; gives: Reply<number | string> }
  'POST /wechat_mini_program/get_user_info': { gives: Reply }
  'POST /bindingThird': { marker: 'code'; sends: SocialProof & { name: string } }
  'POST /untyingThird': { marker: 'code'; sends: { type: string } }
  'POST /thirdLogin': { marker: 'code'; sends: SocialProof & { source: string; clientId?: string }; gives: Reply<Token> }
  'POST /oneKeyLogin': { marker: 'code'; sends: { token: string; appid: string; appkey: string; source: string }; gives: Reply<Token> }
  'POST /oneKeyBinding': {
    marker: 'code'
    sends: SocialProof & PhoneProof & { name: string; avatar: string; clientId: string; source: string }
    gives: Reply<Token>
  }
  'GET /user/bindingInfo': { marker: 'code'; gives: Reply<BoundAccount[]> }
  'GET /userinfo': { gives: Reply }
  'POST /userinfo/set': { marker: 'status_code'; sends: ProfileFields; gives: Reply<UserInfo> }
  'POST /mobile/set': { marker: 'status_code'; sends: { mobile: string; verifyCode: string }; gives: Reply<UserInfo> }
  'POST /password/set': {
    marker: 'status_code'
    sends: { mobile?: string; verifyCode?: string; password: string; type: number; old_password?: string; password_confirmation?: string }
    gives: Omit<Reply, 'message'> & { message?: string | string[] }
  }
  'POST /password/retrieve': { marker: 'status_code'; sends: { mobile: string; verifyCode: string; password: string } }
  'POST /mobile/exist': { marker: 'status_code'; sends: { mobile: string } }
  'GET /my/index': { marker: 'status_code'; gives: Reply<MyCentre> }
  'POST /focuList': { sends: PageQuery & { type: number }; gives: Reply<FollowedAccount[]> }
  'GET /user/fanslists': { sends: PageQuery & { type: number }; gives: PagedInside<FollowedAccount> }
  'POST /articleLikeList': { marker: 'status_code'; sends: PageQuery & { type: number }; gives: PagedInside<ContentItem> }
  'POST /aso/active': { sends: { identifier: object } }
  'POST /utm': { sends: { utm: string; utm_source: string; utm_medium: string; utm_campaign: string; utm_term: string; utm_content: string } }
  'GET /my/ad_my_lists': { marker: 'code'; gives: Reply<MemberAds> }
  'POST /user/logout_apply': { marker: 'code'; gives: Reply }
  'GET /my/check_version': { marker: 'code'; gives: Reply<{ newV: string }> }
  'GET /user/follow': { marker: 'code'; sends: { id: Id; type: number }; gives: Reply<number> }
  'GET /company/reserve_list': { marker: 'code'; sends: PageQuery; gives: PagedInside<Booking> }
  'GET /config': { marker: 'status_code'; gives: Reply<{ msg_count: number }> }
  'POST /set_up/orientation': { sends: { type: number } }
  'GET /set_up/get_orientation': { marker: 'code'; gives: Reply<number> }
  'GET /receivers': { gives: PagedInside<AddressRecord> }
  'POST /receiver/set': {
    marker: 'code'
    /** A new address has an empty `id`. `from_id` 3: written in the app. */
    sends: AddressRecord & { from_id: number }
  }
  'POST /receiver/default': { sends: { id: Id } }
  'POST /receiver/del': { sends: { id: Id } }
  'GET /china_area/get_city_list': { gives: Reply<Province[]> }
  'POST /china_area/get_regeo': { sends: { location: string }; gives: Reply<City> }
  'GET /china_area/get_city': { gives: Reply }
  'POST /wechat_mini_program/get_qrcode': { marker: 'status_code'; sends: { path: string }; gives: Reply<string> }
}
