import type { AdSlot, Choice, Decimal, Id, Named, ShortPosition, Slides, TextPage } from './common'
import type { ShopFilters } from './home'
import type { ProductBlock } from './merchant'
import type { Priced, ProviderOrder } from './order'
import type { PageQuery, PagedInside, Prepared, Reply, RowsWithMeta } from './reply'

/** At the head of the first page. */
export interface ChosenShop {
  id: Id
  store?: Pick<ShopEntry, 'name' | 'star' | 'area_name' | 'loc'>
  goods?: ShopGoodsEntry[]
}

export interface ShopEntry extends Named {
  logo: string
  star: Decimal
  loc?: string
  /** The same as `loc`. */
  distance?: string
  address?: string
  area_name?: string
  locate_status?: number
  distance_time?: string
  goods?: ShopGoodsEntry[]
  popgoods?: ShopGoodsEntry[]
}

export interface ShopCategory extends Named {
  icon?: string
  children?: ShopCategory[]
}

/** What the shop lists answer with `prepare` 1. */
export interface ShopListSetup extends ShopFilters {
  cates?: ShopCategory[]
  top_cates?: ShopCategory[]
  recom_cates?: ShopCategory[]
  slide?: Slides
}

export interface Shop {
  id?: Id
  name: string
  logo: string
  gallery?: string[]
  galleryTitle: string
  star: Decimal
  busStr: string
  address: string
  mobile?: string[]
  serviceCate?: { id: Id; title: string }[]
  facilitieNames?: { name: string; icon: string }[]
  consumeNames?: { name: string; icon: string }[]
  /** A path or a full address. */
  qualification?: string
  note?: string
}

export interface ShopGoodsEntry {
  id: Id
  image_url: string
  goods_name: string
  sale_price: Decimal
  market_price: Decimal
  favorite_num: number
  /** The lists of shops name a service so. */
  name?: string
  sale_num: number
  cate_id: Id
  store_name: string
  /** 0: off the shelf. */
  is_sale: number
  is_deleted: number
}

/** In the lists of one shop. */
export type ServiceEntry = Pick<ShopGoodsEntry, 'id' | 'image_url' | 'goods_name' | 'sale_price' | 'market_price' | 'favorite_num'>

/** What a shop sells, on its own page. */
export interface ShopGoods extends Omit<ServiceEntry, 'image_url'> {
  video?: string
  video_img?: string
  gallery?: string[]
  content?: ProductBlock[]
  countCouponInfo?: { str: string; amount: string; countStr: string }
  isfavorite: boolean | number
  store?: Named & { logo: string; star: Decimal; loc: string; address: string; mobile?: string[] }
}

export interface Technician extends Named {
  image: string
  job: string
  /** Years in the trade. */
  working_time: Id
  good_at: string
  desc: string
  foucs?: boolean | number
  store?: Partial<Named> & { logo?: string; star?: Decimal; address?: string }
}

export interface Work {
  id: Id
  title: string
  gallery?: string[]
}

export interface ShopSettlement extends Priced {
  goods_names: string
  goods_img: string
  goods_price: Decimal
  coupon_money?: Decimal
  need_pay: Decimal
  user_mobile: string
  buynote?: Required<TextPage>
}

export type ShopAds = Partial<Record<'life_beauty_HEAD' | 'life_beauty_A' | 'life_beauty_B', AdSlot>>

/** Where the user's claim of a shop stands. `code` 0: none on file. */
export interface ShopClaim {
  code: number
  title?: string
  icon?: string
  msg?: string
  note?: string
  /** The next step's page and its button. */
  url?: string
  urlName?: string
}

/** Shops without an owner in the app, a page of them; with `prepare` 1 the note and the service's number. */
export interface ClaimableShops extends Partial<RowsWithMeta<Named & { address: string }>> {
  note?: { title: string; desc: string }
  contact?: string
}

/** What proves that a shop is somebody's: pictures of the licence and of both sides of the identity card. */
export interface ShopPapers {
  store_id: Id
  license_type: Id
  business_license: string
  id_card_facade: string
  id_card_reverse: string
}

export interface ShopClaimForm {
  type?: Choice[]
  /** The user's earlier application. */
  approve?: { storeName: string; content: ShopPapers }
  honesty?: { code: string; title: string }
  franchise?: { code: string; title: string }
}

export interface Store extends Named {
  logo: string
  image_url: string | string[]
  cate?: Named
  mobile?: string[]
  address: string
  province: Id
  city: Id
  area: Id
  lng: Decimal
  lat: Decimal
  busStr: string
  business_days: { values?: Id[] }
  business_star: string
  business_end: string
  facilities: { name: string; values?: Id[] }
  facilitieNames?: { name: string }[]
  consumes: false | { values?: Id[] }
  consumeNames?: { name: string }[]
  /** True while a change waits for its review. */
  approves: boolean
}

type Wording = string | { name: string }

/** Something that an owner asked to change. */
export interface StoreChange {
  id: Id
  content?: Partial<Record<'name' | 'cate' | 'mobile' | 'address' | 'busStr' | 'facilitieNames', Wording | Wording[]>>
  remark?: string
  created_at: string
  approve_at?: string
}

export interface StoreForm {
  cate_id?: Named[]
  business_days?: Choice[]
  facilities?: (Choice & { icon?: string })[]
  consumes?: (Choice & { icon?: string })[]
}

/** What is sent to change a shop. */
export interface StoreFields {
  name: string
  logo: string
  image_url: string
  cate: string
  cate_id: Id
  mobile: string
  address: string
  lat: Decimal
  lng: Decimal
  province: Id
  city: Id
  area: Id
  busStr: string
  business_days: Id[]
  business_star: string
  business_end: string
  facilitieNames: string
  facilities: Id[]
  consumes: Id[]
}

/** What a list of shops is narrowed down to, and its order. */
export interface ShopQuery extends ShortPosition {
  keyword?: string
  city_id?: Id
  area?: Id
  nearby?: Id
  cates?: Id
  coupon_id?: Id
  orderby?: Id
}

export interface ShopCalls {
  'GET /lifebeauty/ads': { gives: Reply<ShopAds> }
  'GET /lifebeauty/comstore': { sends: PageQuery & ShopQuery & { prepare?: number }; gives: Prepared<ShopEntry, ShopListSetup & { chosen?: ChosenShop[] }> }
  'GET /lifebeauty/storelist': { sends: PageQuery & ShopQuery & { prepare?: number }; gives: Prepared<ShopEntry, ShopListSetup & { couponNote?: string }> }
  'GET /lifebeauty/storedetail': { sends: ShortPosition & { id: string }; gives: Reply<{ detail?: Shop; more?: { data?: ShopEntry[] } }> }
  'GET /lifebeauty/goodslist': { sends: PageQuery & { cate_id?: Id; id?: Id; filter?: string }; gives: Reply<RowsWithMeta<ServiceEntry> & { total: number }> }
  'GET /lifebeauty/gooddetail': { sends: ShortPosition & { id: Id }; gives: Reply<ShopGoods> }
  'GET /lifebeauty/reward': { marker: 'code'; sends: { code: string }; gives: Reply<TextPage> }
  'POST /lifebeauty/goodsfavorite': { marker: 'code'; sends: { id: Id }; gives: Reply<{ isfavorite: boolean | number }> }
  'GET /lifebeauty/goodshareimg': { marker: 'status_code'; sends: { id?: Id }; gives: Reply<{ file: string }> }
  'GET /life_beauty/technician_list': { sends: PageQuery & { store_id: Id; status?: number }; gives: PagedInside<Technician> }
  'GET /life_beauty/technician_info': { sends: { id: string }; gives: Reply<Technician> }
  'GET /life_beauty/technician_gallery': { sends: PageQuery & { id: Id }; gives: Reply<RowsWithMeta<Work>> }
  'GET /lifebeauty/joinstorelist': { sends: PageQuery & ShortPosition & { search?: string; prepare?: number }; gives: Reply<ClaimableShops> }
  'GET /lifebeauty/storeapprovestatus': { gives: Reply<ShopClaim> }
  'POST /lifebeauty/approvestore': { marker: 'code'; sends: Partial<ShopPapers> & { prepare?: number; accept?: boolean }; gives: Reply<ShopClaimForm> }
  'GET /lifebeauty/settleorder': { marker: 'code'; sends: { id: string; coupon_id: Id }; gives: Reply<ShopSettlement> }
  'POST /lifebeauty/addorder': {
    marker: 'code'
    sends: { id: string; source: number; user_mobile: string; coupon_id: Id }
    gives: Reply<{ id: number; need_pay?: Decimal; sms?: string }> & { sms?: string }
  }
  'POST /lifebeauty/pay_wxpayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/pay_mini': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/pay_alipayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/join': { marker: 'code'; sends: { prepare?: number; store_id?: Id; table_id?: Id } & Partial<StoreFields>; gives: Reply<StoreForm> }
  'GET /lifebeauty/storeapprovelist': {
    sends: PageQuery & { prepare?: number; store_id?: Id; status?: Id }
    gives: Prepared<StoreChange, { status?: Choice[] }>
  }
  'GET /lifebeauty/storeedit': { gives: Reply<Store> }
}
