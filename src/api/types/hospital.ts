import type { Province } from './accounts'
import type { ClinicGroupGoods } from './campaign'
import type { Decimal, Id, Named, Position, ShortPosition } from './common'
import type { Coupon, GoodsBrief, GoodsEntry } from './goods'
import type { RedeemReply } from './order'
import type { PageQuery, PagedWithMeta, Reply } from './reply'

/** An institution as lists carry it. */
export interface HospitalEntry extends Named {
  logo?: string
  nature?: number
  brand_id?: Id
  is_fine_select?: { value: number }
  scores: Decimal
  show_case_num?: number
  show_reserve_num?: number
  type?: number
  city_id?: Id
  city_name?: string
  area_name?: string
  address?: string
  distance?: string
  detail?: { grade?: number }
  /** Lists name the same score and count differently. */
  new_scores?: Decimal
  doctor_num?: number
  doctor_count?: number
  doctors_count?: number
  /** As in `detail`. */
  grade?: number
  /** A few of its goods, under one of two names. */
  goods?: Pick<GoodsBrief, 'id' | 'name' | 'sale_price'>[]
  goodTwo?: Pick<GoodsBrief, 'id' | 'name' | 'sale_price'>[]
  /** On recommended hospitals. */
  activity_offers?: string
  project_names?: string[]
}

/** A clinic as its own page shows it. */
export interface Hospital extends Named {
  logo?: string
  /** By its licence, from 1. */
  type: number
  city_id: Id
  /** 1: it sells here. Others are only listed. */
  is_join: number
  /** 1: its papers were checked. */
  zizhi_status: number
  is_follow: number
  latitude?: Decimal
  longitude?: Decimal
  address: string
  /** "1.2km", and how long people walk there: "18分钟". */
  distance?: string
  distance_time?: string
  gallery?: string[]
  /** Stands before the gallery where there is one. */
  shop_sign?: string[]
  business_time?: { week: string; hours: string }[]
  support?: string[]
  desc: string
  /** What it is good at, in one text. */
  project_names: string
  detail?: ClinicDetail
  scores: Decimal
  milieus: Decimal
  professions: Decimal
  /** The last two under both of their names. */
  service?: Decimal
  services?: Decimal
  effect?: Decimal
  effects?: Decimal
  visited_count: number
  goods_count: number
  doctor_count: number
  show_reserve_num: number
  show_case_num: number
  doctors?: Doctor[]
  goods?: GoodsEntry[]
  /** Pictures that lead to its treatments. */
  zt_activite?: { logo: string; goods_id: Id }[]
  seckill?: ClinicFlashSale
  activity_offers?: { data?: Coupon[] }
  activity_company?: ActivityEntry[]
}

export interface ClinicDetail {
  /** 1 bronze, 2 silver, 3 gold. */
  grade?: number
  tags?: string[]
  background?: string
  professional_introduction?: unknown[]
}

export interface ClinicFlashSale {
  /** Seconds left. */
  expire_time: number
  goods?: { goods_id: Id; goods_img: string; goods_name: string; goods_price: Decimal; goods_rate: string }[]
}

/** What an institution sends that wants to join. */
export interface SettleInApplication {
  settle_name: string
  settle_mobile: string
  company_nature: Id
  company_name: string
  company_logo: string
  /** Codes of the region. */
  company_province: string
  company_city: string
  company_area: string
  company_address: string
  /** Front, then back. */
  company_idcard: [front: string, back: string]
  company_license: string
}

/** A visit that somebody announces. */
export interface Reservation {
  company_id: Id
  city_id?: Id
  reserve_name: string
  /** 0 not told, 1 male, 2 female. */
  reserve_sex: number
  /** Empty for the member's own. */
  reserve_mobile: string
  /** 1: it is another one than the member's, and an SMS code proves it. */
  reserve_change_mobile?: 0 | 1
  reserve_cache_key?: string
  reserve_verify_code?: string
}

export interface Doctor extends Named {
  avatar?: string
  is_certify?: number
  /** 1 "医师", 2 "主治医师", 3 "主任医师", 4 "副主任医师", 5 "国外医师". */
  job?: number
  working_year?: number
  projects?: { name: string }[]
  good_project?: string
  desc?: string
  attentions?: number
  fans?: number
  likes?: number
  /** 1: followed by this user. */
  foucs?: number
  show_reserve_num?: number
  /** How many asked this doctor. */
  reserve_num?: number
  show_case_num?: number
  /** Scores from 0 to 5. */
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  company_id?: Id
  company?: Named & { address?: string; distance?: string }
  weibo_access_token?: string
}

/** A doctor on paper. */
export interface DoctorDetails extends Omit<Doctor, 'desc' | 'company'> {
  /** 1 male, anything else female. */
  sex?: number
  desc?: string
  company?: Named & { city_name?: string }
  /** "2010-05". */
  working_at?: string
  detail?: { qualification_certificate_image?: string; work_certificate_image?: string }
}

/** What a clinic invites people to, in a list and beside a sign-up's code. */
export interface ActivityEntry {
  id: Id
  title: string
  image_url: string
  use_start_date: string
  use_end_date: string
}

export interface HospitalActivity extends ActivityEntry {
  /** HTML. */
  desc: string
  company_logo?: string
  company_name: string
  company_star: Decimal
  company_comment_num: number
  /** Where the clinic is, in a word. */
  loc: string
  company_address: string
  /** The number of the user who is logged in. */
  user_moblie: string
}

/** The sign-up behind a scanned code. */
export interface ActivitySignUp {
  activity_id: Id
  activity_code: string
  activity_companys: Required<Omit<ActivityEntry, 'id'>>
  users: { name: string; mobile: string }
}

export interface FaqGroup {
  name: string
  faq?: { problem: string; answer: string }[]
}

/** What a list of clinics or doctors is narrowed down to, and its order. */
export interface ClinicQuery {
  keyword?: string
  city_id?: Id
  nature?: Id
  is_area?: number
  sort?: number
}

export interface HospitalCalls {
  'POST /company/reserve/up': { sends: { pool_id?: Id } }
  'POST /company/reserve/del': { sends: { pool_id?: Id } }
  'GET /activity_company/user_detail': { sends: { id: string }; gives: Reply<HospitalActivity> }
  'POST /activity_company/user_apply': { sends: { activity_id: Id } }
  'GET /activity_company/reserve': { gives: Reply }
  'POST /activity_company/reserve_off': { gives: Reply }
  'POST /activity_company/reserve_del': { gives: Reply }
  'GET /activity_company/get_write': { sends: { activity_id: string }; gives: RedeemReply<ActivitySignUp> }
  'POST /activity_company/write_off': { sends: { activity_id: Id; activity_code: string } }
  'GET /company/info': { marker: 'code'; sends: PageQuery & ShortPosition & { id: Id; platform?: number }; gives: Reply<Hospital> }
  'POST /company/list': {
    /** `glArr` as the first page brought it. */
    sends: PageQuery & Position & ClinicQuery & { glArr?: unknown }
    gives: PagedWithMeta<HospitalEntry> & { glArr?: unknown }
  }
  'GET /company/recommend': { marker: 'code'; sends: ShortPosition & { id: Id; city_id?: Id }; gives: Reply<HospitalEntry[]> }
  'POST /company/ranking': { sends: PageQuery & Position & { sort: number }; gives: Reply<HospitalEntry[]> }
  'POST /company/reserve': { marker: 'code'; sends: Reservation }
  'GET /company/appoint_info': { sends: { company_id: Id }; gives: Reply<{ company?: { desc: string } }> }
  'GET /company/nature': { marker: 'code'; gives: Reply<Named[]> }
  'POST /company/settle_in': { marker: 'code'; sends: SettleInApplication }
  'GET /company/company_group': { marker: 'code'; sends: { id: Id }; gives: Reply<{ data: ClinicGroupGoods[] }> }
  'GET /company/group_list': { sends: { id: string }; gives: Reply<{ data: ClinicGroupGoods[] }> }
  'POST /doctor/list': { sends: PageQuery & Position & ClinicQuery & { company_id?: Id }; gives: PagedWithMeta<Doctor> }
  'GET /doctor/info': { marker: 'status_code'; sends: { id: string }; gives: Reply<DoctorDetails> }
  'GET /doctor/index': { marker: 'status_code'; sends: { id: string }; gives: Reply<Doctor> }
  'GET /doctor/get_info': { gives: Reply }
  'GET /doctor/faq': { gives: Reply<FaqGroup[]> }
  'GET /appoint_face/project': { gives: Reply<{ name: string; icon: string }[]> }
  'GET /china_area/all_city_list': { gives: Reply<Province[]> }
  'POST /upload': { gives: Reply }
  'POST /appoint_face/appoint': {
    marker: 'status_code'
    sends: { project: string[]; province_id: string; city_id: string; mobile: string; verify_code: string; verify_key: string; images: string[] }
    gives: Omit<Reply, 'message'> & { message?: string | string[] }
  }
  'GET /appoint_face/category_list': { gives: Reply<Named[]> }
}
