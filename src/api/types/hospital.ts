import type { Decimal, Id, Named } from './common'
import type { Coupon, GoodsBrief } from './goods'

/** An institution as lists carry it. */
export interface HospitalEntry extends Named {
  logo: string | null
  nature?: number
  brand_id?: Id | null
  is_fine_select?: { value: number }
  scores: Decimal
  show_case_num?: number
  show_reserve_num?: number
  type?: number
  city_name?: string
  area_name?: string
  address?: string
  distance?: string
  detail?: { grade?: number | null } | null
  /** Lists name the same count differently. */
  doctor_num?: number
  doctors_count?: number
  /** A few of its goods, under one of two names. */
  goods?: GoodsBrief[]
  goodTwo?: GoodsBrief[]
  /** On recommended hospitals. */
  activity_offers?: string
  project_names?: string[]
}

export interface Hospital extends Named {
  logo: string
  type: number
  is_join?: number
  latitude?: Decimal
  longitude?: Decimal
  address?: string
  gallery?: string[]
  shop_sign?: string
  business_time?: string
  scores: Decimal
  milieus?: Decimal
  professions?: Decimal
  services?: Decimal
  effects?: Decimal
  is_follow?: number
  visited_count?: number
  goods_count?: number
  doctor_count?: number
  show_reserve_num?: number
  show_case_num?: number
  doctors?: Doctor[]
  goods?: GoodsBrief[]
  coupons?: Coupon[]
  seckill?: unknown
  support?: unknown
  detail?: unknown
  activity_company?: unknown
  activity_offers?: { data?: unknown[] }
}

export interface Doctor extends Named {
  avatar: string | null
  is_certify?: number
  /** 1 "医师", 2 "主治医师", 3 "主任医师", 4 "副主任医师", 5 "国外医师". */
  job?: number
  working_year?: number
  projects?: { name: string }[]
  desc?: string
  attentions?: number
  fans?: number
  likes?: number
  /** 1: followed by this user. */
  foucs?: number
  show_reserve_num?: number
  show_case_num?: number
  /** Scores from 0 to 5. */
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  company_id?: Id
  company?: (Named & { address?: string; distance?: string }) | null
  weibo_access_token?: string | null
}

export interface HospitalActivity {
  id?: Id
  title: string
  /** HTML. */
  desc: string
  /** The number of the user who is logged in. */
  user_moblie?: string
}

/** The sign-up behind a scanned code. */
export interface ActivitySignUp {
  activity_id: Id
  activity_code: string
  activity_companys: { image_url: string; title: string; use_start_date: string; use_end_date: string }
  users: { name: string; mobile: string }
}

export interface FaqGroup {
  name?: string
  faq?: { problem: string; answer: string }[]
}
