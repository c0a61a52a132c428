/*
 * Types the calls of the shop section: finding shops and goods, ordering and paying, and claiming,
 * joining or editing a shop. `/lifebeauty/settleorder` and `/lifebeauty/addorder` both take a
 * goods id and a coupon. The order's number comes back as `id`, while the pay calls name it
 * `order_id`. Several lists accept `prepare` and answer with rows plus setup such as filter
 * choices.
 */
import type { Choice, Decimal, Id, TextPage } from '../types/common'
import type { ProviderOrder } from '../types/order'
import type {
  ChosenShop,
  ClaimableShops,
  Shop,
  ShopAds,
  ShopClaim,
  ShopClaimForm,
  ShopEntry,
  ShopGoods,
  ShopGoodsEntry,
  ShopListSetup,
  ShopSettlement,
  Store,
  StoreChange,
  StoreFields,
  StoreForm,
  Technician,
  Work,
} from '../types/shop'
import type { PageQuery, PagedInside, Paging, Prepared, Reply } from './reply'

export interface ShopCalls {
  'GET /lifebeauty/ads': { gives: Reply<ShopAds> }
  'GET /lifebeauty/comstore': {
    /**
     * Position is optional, and `lng` and `lat` are not tied together by the type; a caller that
     * has a position passes both.
     */
    sends: PageQuery & {
      lng?: number
      lat?: number
      prepare?: number
      cates?: Id
      orderby?: Id
      nearby?: Id
      area?: Id
      city_id?: Id
      coupon_id?: Id
      keyword?: string
    }
    /**
     * `chosen` exists in this reply only; `/lifebeauty/storelist` has `couponNote` in its place.
     * Both are optional, as a reply may come without them.
     */
    gives: Prepared<ShopEntry, ShopListSetup & { chosen?: ChosenShop[] }>
  }
  'GET /lifebeauty/storelist': {
    /**
     * Takes the same fields as `/lifebeauty/comstore`, but `coupon_id` must be text here. A filter
     * object typed for that call therefore does not always fit this one.
     */
    sends: PageQuery & {
      prepare?: number
      city_id?: Id
      cates?: Id
      orderby?: Id
      nearby?: Id
      area?: Id
      lng?: number
      lat?: number
      coupon_id?: string
      keyword?: string
    }
    gives: Prepared<ShopEntry, ShopListSetup & { couponNote?: string }>
  }
  'GET /lifebeauty/storedetail': { sends: { lng?: number; lat?: number; id: string }; gives: Reply<{ detail: Shop; more?: { data?: ShopEntry[] } }> }
  'GET /lifebeauty/goodslist': {
    /**
     * Rows, `total` and `meta` all lie inside the reply's data, with the paging one level deeper,
     * in `meta`. Other lists here use `PagedInside`.
     */
    sends: PageQuery & { cate_id?: Id; id?: Id; filter?: string }
    gives: Reply<{ data?: ShopGoodsEntry[]; total: number; meta: Paging }>
  }
  'GET /lifebeauty/gooddetail': { sends: { id: Id; lng?: number; lat?: number }; gives: Reply<ShopGoods> }
  'GET /lifebeauty/reward': { sends: { code: string }; gives: Reply<TextPage> }
  'POST /lifebeauty/goodsfavorite': { sends: { id: Id }; gives: Reply<{ isfavorite: boolean | number }> }
  'GET /lifebeauty/goodshareimg': { sends: { id?: Id }; gives: Reply<{ file: string }> }
  'GET /life_beauty/technician_list': { sends: PageQuery & { store_id: Id; status?: number }; gives: PagedInside<Technician> }
  'GET /life_beauty/technician_info': { sends: { id: string }; gives: Reply<Technician> }
  'GET /life_beauty/technician_gallery': { sends: PageQuery & { id: Id }; gives: Reply<{ data?: Work[]; meta: Paging }> }
  'GET /lifebeauty/joinstorelist': { sends: PageQuery & { search?: string; lng?: number; lat?: number; prepare?: number }; gives: Reply<ClaimableShops> }
  'GET /lifebeauty/storeapprovestatus': { gives: Reply<ShopClaim> }
  'POST /lifebeauty/approvestore': {
    /**
     * Nothing is required, so one type fits a request for the form as well as a filled-in claim.
     * The compiler will not point out a missing licence picture or `accept`.
     */
    sends: {
      prepare?: number
      store_id?: Id
      license_type?: Id
      business_license?: string
      id_card_facade?: string
      id_card_reverse?: string
      accept?: boolean
    }
    gives: Reply<ShopClaimForm>
  }
  'GET /lifebeauty/settleorder': { sends: { id: string; coupon_id: Id }; gives: Reply<ShopSettlement> }
  'POST /lifebeauty/addorder': {
    /**
     * `coupon_id` must be given. In the reply `sms` can turn up in two places, within the data or
     * beside it, so a reader has to look at both. `need_pay` may be absent, which is not the same
     * as an amount of zero.
     */
    sends: { id: string; source: number; user_mobile: string; coupon_id: Id }
    gives: Reply<{ id: number; need_pay?: Decimal; sms?: string }> & { sms?: string }
  }
  'POST /lifebeauty/pay_wxpayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/pay_mini': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/pay_alipayapp': { sends: { order_id: Id }; gives: Reply<ProviderOrder> }
  'POST /lifebeauty/join': { sends: { prepare?: number; store_id?: Id; table_id?: Id } & Partial<StoreFields>; gives: Reply<StoreForm> }
  'GET /lifebeauty/storeapprovelist': {
    /**
     * The choices for `status` come with the reply, and may be missing from it.
     */
    sends: PageQuery & { prepare?: number; store_id?: Id; status?: Id }
    gives: Prepared<StoreChange, { status?: Choice[] }>
  }
  'GET /lifebeauty/storeedit': { gives: Reply<Store> }
}
