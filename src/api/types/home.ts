import type { AdSlot, Choice, Decimal, Id, Named, Position, Slides } from './common'
import type { ContentItem } from './content'
import type { Diary } from './diary'
import type { GoodsBrief, GoodsEntry, GoodsQuery } from './goods'
import type { ClinicQuery, Doctor, HospitalEntry } from './hospital'
import type { PageQuery, PagedInside, PagedOnTop, PagedWithMeta, Paging, Reply } from './reply'
import type { ShopEntry, ShopGoodsEntry, ShopQuery } from './shop'

export interface CategoryIcon extends Named {
  icon: string
}

type Place = 'A' | 'B' | 'C' | 'D' | 'E'
export type HomeAds = Partial<Record<`home_${Place}`, AdSlot>>
export type MemberAds = Partial<Record<`Member_${'Ad' | Exclude<Place, 'E'>}`, AdSlot>>
export type OralAds = Partial<Record<`cavity_${'HEAD' | Place}`, AdSlot>>

/** The running campaigns; either may be missing. */
export interface Campaigns {
  /** `expire_time`: seconds until the flash sale ends. */
  seckill?: { expire_time: number; goods?: { goods_img: string; goods_price: Decimal }[] }
  groupon?: { goods?: { goods_img: string; scope: string }[] }
}

/** An institution with some of its goods: a row of the home feed and of the dental channel. */
export interface FeedRow {
  /** "A": the full card with goods. */
  show_area: string
  company?: FeedCompany
  goods?: GoodsBrief[]
  coupons?: string[]
}

export interface FeedCompany {
  id: Id
  name: string
  grade: number
  score_make: number
  score: Decimal
  area_name: string
  distance?: string
  distance_time?: string
  brief?: { status: number; name: string }[]
  logo: string
  is_join: number
  locate_status: number
}

export interface NearbyCompany {
  id: Id
  name: string
  logo: string
  address: string
  star: Decimal
  /** In kilometres; known where the person's place is. */
  distance?: Decimal
  latitude: Decimal
  longitude: Decimal
}

export interface AppUpdate {
  /** 1: a newer version exists. */
  update_status: number
  /** 0: the offer may be closed. */
  stronger_status: number
}

export interface ShopFilters {
  nearby?: Choice[]
  orderby?: Choice[]
  area?: { name: string; code: Id }[]
}

export type TopicBlock = { type: 'info'; title: string } | { type: 'banner' | 'images'; data?: { url: string }[] } | { type: 'product'; data?: TopicGoods[] }

export interface TopicGoods {
  productId: Id
  productImg: string
  productName: string
  volumeStr: string
  goodRatio: string
  productPrice: Decimal
  originalPrice: Decimal
}

export interface HotWord {
  id: Id
  keyword?: string
  title: string
  tag: Id
  skip_url: string
}

/** `virtue`: 1 new, 2 recommended, 3 hot. */
export interface HotSearches {
  project?: { project_id: Id; name: string; virtue: number }[]
  company?: { company_id: Id; logo: string; name: string; virtue: number }[]
  doctor?: { doctor_id: Id; avatar: string; name: string; star: Decimal; virtue: number }[]
}

export interface Suggestions {
  company?: (Named & { category_name?: string; area_name?: string; address?: string; distance?: string })[]
  doctor?: Named[]
  goods?: Named[]
  project?: Named[]
}

/** A page of a picture and a text; either may be missing. */
export interface StaticPageRecord {
  title?: string
  content?: string
  image_url?: string
}

export interface FoundProject extends Named {
  desc?: string
  detail?: { feature?: string; reference?: string }
  goods?: { name: string }[]
}

export interface FoundUser {
  id: Id
  name: string
  avatar?: string
  follow_num?: number
  fans_num?: number
  diary_num?: number
}

/** The first few of every kind, beside `data`. */
export interface Everything {
  goods?: { data?: GoodsEntry[] }
  article?: { data?: ContentItem[] }
  company?: { data?: HospitalEntry[] }
  doctor?: { data?: Doctor[] }
}

/** What a search finds, by its `type`. Each kind has its paging in a place of its own. */
export interface Found {
  0: Reply & Everything
  1: PagedWithMeta<GoodsEntry>
  2: PagedInside<ContentItem>
  4: PagedOnTop<HospitalEntry>
  5: PagedWithMeta<Doctor>
  7: PagedWithMeta<FoundProject>
  8: PagedInside<FoundUser>
  9: PagedWithMeta<ShopEntry>
}

/** What else somebody who searches may like, by its `type`. */
export interface Guessed {
  1: HospitalEntry
  2: Doctor
}

/** What somebody looked at, by its `type`. */
export interface Visited {
  1: GoodsEntry
  2: ContentItem
  3: Pick<HospitalEntry, 'id' | 'logo' | 'name' | 'grade' | 'new_scores' | 'show_reserve_num' | 'doctor_count' | 'address' | 'distance'>
  4: Doctor & { new_star: Decimal }
  6: Pick<ShopGoodsEntry, 'id' | 'image_url' | 'store_name' | 'sale_price' | 'is_deleted' | 'is_sale'> & { name: string }
  7: Pick<ShopEntry, 'id' | 'name' | 'star' | 'address'> & { image_url: string }
  8: Diary
}

/** Each key of `data.data` is a day, with that day's entries; a page without any comes as a list, or as nothing. */
export type FootmarkPage<Entry> = Reply<Paging & { data: Record<string, Entry[]> | [] }>

/** A feed of clinics with some of their goods. */
interface FeedQuery extends PageQuery, Position {
  is_recom: number
  sort: number
  catalog_id: Id
  city_id: Id
  show_area: number
}

export interface HomeCalls {
  'POST /laravel-sms/verify-code': { sends: { mobile: string }; gives: { success: boolean; message: string } }
  'POST /banner': { marker: 'status_code'; sends: { name: string }; gives: Reply<Slides> }
  'GET /headlines': { gives: Reply }
  'GET /index/category': { marker: 'status_code'; gives: Reply<CategoryIcon[][]> }
  'GET /index/ads': { marker: 'code'; sends: { key: string }; gives: Reply<{ activitys: Campaigns }> }
  'GET /index/adlists': { marker: 'code'; gives: Reply<HomeAds> }
  'GET /index/goods_categorys': { marker: 'code'; gives: Reply<Named[]> }
  'GET /index/primecompany_goods': { sends: FeedQuery; gives: PagedInside<FeedRow> }
  'GET /h5topic/topic_info': { sends: { city_id?: Id; sort?: number; id: string }; gives: Reply<{ topic_info?: TopicBlock[] }> }
  'POST /v1/company/nearby': { sends: PageQuery & Position; gives: PagedOnTop<NearbyCompany> }
  'POST /search': {
    /** The filters are those of the kind's own list. */
    sends: PageQuery & GoodsQuery & ClinicQuery & ShopQuery & { type: keyof Found; new_type?: number; keyword: string }
    gives: Found[keyof Found]
  }
  'GET /get_guess_like_list': { sends: PageQuery & { type: keyof Guessed }; gives: Reply<Guessed[keyof Guessed][]> }
  'GET /my/footmark': { marker: 'status_code'; sends: PageQuery & { type: keyof Visited; log?: Id; lat?: Id }; gives: FootmarkPage<Visited[keyof Visited]> }
  'POST /save/footmark': { marker: 'status_code'; sends: { list: { type: number; object_id: Id }[] } }
  'GET /mall/register': { marker: 'status_code'; gives: Reply<{ code: number }> }
  'GET /giftpackage/home': { marker: 'code'; gives: Reply<{ id: number; image_url: string }> }
  'POST /smallProgramLogin': { gives: Reply }
  'GET /static_page/info': { marker: 'status_code'; sends: { id: string }; gives: Reply<StaticPageRecord> }
  'POST /user_online/report': { marker: 'code'; sends: { url: string; online_length: number } }
  'POST /version/get': { marker: 'code'; gives: Reply<AppUpdate> }
  'GET /keywords/goods': { sends: PageQuery & { keyword_id: string; city_id?: Id }; gives: PagedWithMeta<GoodsEntry> & { title: string } }
  'GET /keywords/list': { marker: 'code'; gives: Reply<HotWord[]> }
  'POST /keywords/click': { marker: 'code'; sends: { keyword_id: Id } }
  'GET /search/hot_search': { marker: 'code'; gives: Reply<HotSearches> }
  'GET /associative_search/index': { sends: Position & { city_id?: Id; keyword: string; type: string }; gives: Reply<Suggestions> }
  'GET /oral/ads': { gives: Reply<OralAds> }
  'GET /oral/faq': { gives: Reply<{ faq: string; project_id: Id }[]> }
  'GET /oral/category': { marker: 'code'; gives: Reply<Named[]> }
  'GET /oral/primes_company': { sends: FeedQuery; gives: PagedInside<FeedRow> }
}
