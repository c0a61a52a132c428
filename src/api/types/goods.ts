import type { City } from './accounts'
import type { Choice, Decimal, Id, LikeState, Named, Position, ShortPosition, Tab } from './common'
import type { Comment, ThreadQuery } from './content'
import type { OrderQuery, Settlement } from './order'
import type { PageQuery, PagedInside, PagedWithMeta, Prepared, Reply } from './reply'

export interface Sku {
  id: Id
  sku: string
  /** 1: the SKU shown first. */
  is_main: number | string
  sale_num: number
  sale_price: Decimal
  market_price?: Decimal
  image_url: string
  /** The deposit stands in `a`; nothing when the SKU takes none. */
  reserve_price?: { a: Decimal }
}

/** The clinic as a goods carries it. */
export interface GoodsCompany extends Position {
  id: Id
  name: string
  logo?: string
  address?: string
  gallery?: string[]
  /** Overall score and its four parts, 0 to 5. */
  star?: Decimal
  milieus?: Decimal
  service?: Decimal
  effect?: Decimal
  major?: Decimal
  /** HTML. */
  shopping_notice?: string
  /** 1: approved; goods of others are off the shelf. */
  is_audit?: number
  distance?: string
}

export interface GoodsDoctor {
  id?: Id
  name: string
  avatar?: string
  case_num?: number
  projects?: { name: string }[]
}

/** A hospital's goods as its own page shows it. */
export interface Goods {
  id: Id
  name: string
  /** HTML. */
  desc: string
  favorite: boolean | number
  video?: string
  video_img?: string
  gallery: string[]
  show_reserve_num?: number
  countCouponInfo?: { count: number; str: string; amount: string }
  quick_wiki?: { name: string; applicable: string }
  projects: Named[]
  doctors?: GoodsDoctor[]
  distance?: string
  /** HTML. */
  service_process?: string
  skus: Sku[]
  company: GoodsCompany
  /** 0: off the shelf. */
  is_sale?: number
}

/** A goods as lists carry it. */
export interface GoodsEntry {
  id: Id
  name: string
  gallery?: string[]
  sale_price?: Decimal
  is_deleted?: number
  /** 0: off the shelf. */
  is_sale?: number
  company?: GoodsCompany
  doctors?: GoodsDoctor[]
  sku?: { image_url: string; sale_price: Decimal }
  market_price?: Decimal
  show_reserve_num?: number
  /** The clinic's, for posts that mention the goods. */
  companys_name?: string
  distance?: string
}

/** A favourite of either kind: `favorite_type.name` is "医美" or "生美". */
export interface FavoriteGoods extends Partial<GoodsEntry> {
  id: Id
  favorite_type: Choice
  /** Of a shop's service. */
  image_url?: string
  store_name?: string
  distance?: string
}

/** A goods in few words: hot combos, feed rows, project lists. */
export interface GoodsBrief {
  id: Id
  name: string
  image_url: string
  gallery?: string[]
  sale_price: Decimal
  sale_num?: number
  company?: { name: string; distance?: string }
  couponInfo?: { data?: { name: string }[] }
}

export interface Coupon {
  /** The user's own coupon, which prices an order. */
  id: Id
  /** The coupon to claim. */
  coupon_id: Id
  /** 1: can still be claimed. */
  get_status?: number
  /** Empty where the list gives none. */
  use_status?: Choice | ''
  name: string
  desc?: string
  couponAmout?: { symbol: string; value: Decimal; suffix: string }
  amount?: Decimal
  /** The threshold in words. */
  minNote?: string
  atStr?: string
  type?: Choice
  remark?: string
  /** 1 hospital, 2 local shop. */
  platform?: Choice
  /** 1: good for everything. */
  pro_type?: { value: number | string }
}

/** What a customer gives half stars for; `scores` is the whole. */
export type Aspect = 'scores' | 'milieus' | 'professions' | 'services' | 'effects'

export interface Evaluation extends Partial<Record<Aspect, Choice<Decimal>>> {
  id: Id
  /** `type` 3: a reviewer without a member page. */
  user?: { id?: Id; type?: number; avatar: string; name: string }
  createdAt: string
  remark: string
  isLike: number
  like_num: number
  image_url?: string[]
  /** The institution's answer. */
  acreply?: string
  getAcGoodInfo?: { good_image: string; good_name: string; good_price: string }
  company?: { name: string }
  /** `status` 1: on sale. */
  goodSaleStatus?: { status: number; goods_id: Id }
  commentw?: number
  /** The same count in lists. */
  comment_num?: number
  /** 0: only its author sees it, with `statusStr` above it. */
  status?: { value: number }
  statusStr?: string
}

export interface EvaluationSummary {
  /** The tabs in the order of their keys; `value` is what the list takes as `scores`. */
  scores?: Record<string, Tab>
  scoreInfo?: Partial<Record<Aspect | 'praise_rate', Choice<Decimal>>>
}

/** An image that floats over a page and leads somewhere. */
export interface FloatingWindow {
  is_show: boolean
  image: string
  url: string
  title: string
}

/** A sale of many goods under one title. */
export interface ActivitySale {
  activity_info?: { title: string; star_time?: string; end_time?: string; desc?: string }
  /** The tabs. */
  activity_table?: { type: string; title: string }[]
  /** True while the sale runs. */
  activity_success: boolean
  now_time?: number | string
}

export interface ActivityGoods {
  id: Id
  name: string
  imgurl: string
  city_name: string
  company: string
  sale_num: number
  sale_price: Decimal
  /** 1: over. */
  act_end: number
  is_buy: boolean
  can_buy: boolean
  inventory?: number
  stock: number
  remain_num: number
  /** 0 to 100. */
  stock_percentage: number
}

/** Of each aspect it says what the half stars mean in words. */
export interface ReviewForm extends Partial<Record<Aspect, { name: string }[]>> {
  goods?: { goods_img: string; goods_name: string }
  doctor_id?: Named[]
}

/** What a list of goods is narrowed down to, and its order. */
export interface GoodsQuery {
  keyword?: string
  city_id?: Id
  company_id?: Id
  doctor_id?: Id
  project_id?: Id
  category_id?: Id
  coupon_id?: Id
  company_type?: Id
  price_range_min?: string
  price_range_max?: string
  is_recom?: number
  sort?: number
}

export interface GoodsCalls {
  'GET /coupon/listforuser': {
    sends: PageQuery & { prepare?: number; cannot?: number; amount?: Id; platform?: Id; goods_id?: Id; use_status?: Id }
    gives: Prepared<Coupon, { platform?: Tab[]; use_status?: Tab[] }>
  }
  'POST /coupon/draw': { marker: 'code'; sends: { coupon_id: Id } }
  'GET /get_goods_list': { sends: PageQuery & GoodsQuery; gives: PagedWithMeta<GoodsEntry> & { couponNote?: string } }
  'GET /get_goods_info': { marker: 'status_code'; sends: ShortPosition & { goods_id: Id }; gives: Reply<Partial<Goods> & Named> }
  'GET /goods_info/hotcombos': { sends: Position & { company_id: Id }; gives: Reply<GoodsBrief[]> }
  'GET /get_goods_favorite_list': { sends: PageQuery; gives: PagedWithMeta<FavoriteGoods> }
  'GET /save_goods_favorite': { marker: 'status_code'; sends: { goods_id: Id }; gives: Reply<{ favorite: number }> }
  'POST /batch_goods_favorite': { marker: 'code'; sends: { arr_goods_id: { id: Id; type: Id }[] } }
  'GET /get_acitvity_info': { sends: { activity_id: string }; gives: Reply<ActivitySale> }
  'GET /get_city_and_project': { sends: { activity_id: string }; gives: Reply<{ citys?: City[]; projects?: Named[] }> }
  'GET /get_activity_goods_list': {
    sends: PageQuery & { type: string; city_id: number; project_id: number; sort: number; activity_id: string }
    gives: PagedInside<ActivityGoods>
  }
  'GET /get_float_window': { marker: 'code'; sends: { city_id?: Id }; gives: Reply<FloatingWindow> }
  'GET /get_global_window': { marker: 'code'; sends: { city_id?: Id }; gives: Reply<FloatingWindow> }
  'GET /coupon/listforgood': { sends: PageQuery & { company_id?: Id; platform: number; goods_id: Id; no_get?: number }; gives: PagedInside<Coupon> }
  'POST /coupon/drawall': { marker: 'code'; sends: { id: Id; platform: number } }
  'POST /order_settle': { marker: 'code'; sends: OrderQuery; gives: Reply<Settlement> }
  'GET /good/appraise/list': {
    marker: 'code'
    sends: PageQuery & { company_id?: Id; goods_id?: Id; scores?: Id; prepare?: number }
    gives: Prepared<Evaluation, EvaluationSummary>
  }
  'GET /good/appraise/info': { sends: { id: Id }; gives: Reply<Evaluation> }
  'POST /good/appraise/like': { sends: { id: Id }; gives: Reply<LikeState> }
  'GET /good/appraise/commentlist': { marker: 'code'; sends: ThreadQuery & { id: Id }; gives: PagedInside<Comment> }
  'POST /good/appraise/comment': { marker: 'code'; sends: ThreadQuery & { id: Id; content: string } }
  'POST /good/appraise/commentdel': { marker: 'code'; sends: { id: Id } }
  'POST /good/appraise/commentlike': { sends: { id: Id }; gives: Reply<LikeState> }
  'GET /giftpackage/info': { marker: 'code'; sends: { id: string }; gives: Reply<{ coupons?: Coupon[]; integrals: number }> }
  'POST /giftpackage/getall': { marker: 'code'; sends: { source: string; id?: Id } }
  'POST /good/appraise/create': {
    marker: 'code'
    sends: Partial<Record<Aspect, number>> & { prepare?: number; order_id?: string; remark?: string; image_url?: string[]; is_anonymous?: number }
    gives: Reply<ReviewForm & { good_id?: Id }>
  }
}
