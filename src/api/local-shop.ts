import { get, post, type Paging, type PagedInside, type Reply } from './request'
import type { TextPage } from './types/common'
import type { ProviderOrder } from './types/order'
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
  Technician,
  Work,
} from './types/shop'

export { userFollow } from './user-centre'

// Called with `prepare` 1, several of these answer with the options of their list or form instead.

export const lifebeautyAds = get<Reply<ShopAds>>('/lifebeauty/ads')
export const lifebeautyComstore = get<Reply<ShopListSetup & Paging & { data?: ShopEntry[]; chosen?: ChosenShop[] }>>('/lifebeauty/comstore')
export const lifebeautyStorelist = get<Reply<ShopListSetup & Paging & { data?: ShopEntry[]; couponNote?: string }>>('/lifebeauty/storelist')
export const lifebeautyStoredetail = get<Reply<{ detail: Shop; more?: { data?: ShopEntry[] } }>>('/lifebeauty/storedetail')
export const lifebeautyGoodslist = get<Reply<{ data?: ShopGoodsEntry[]; total: number; meta: Paging }>>('/lifebeauty/goodslist')
export const lifebeautyGooddetail = get<Reply<ShopGoods>>('/lifebeauty/gooddetail')
export const lifebeautyReward = get<Reply<TextPage>>('/lifebeauty/reward')
export const goodsfavorite = post<Reply<{ isfavorite: boolean | number }>>('/lifebeauty/goodsfavorite')
export const goodshareimg = get<Reply<{ file: string }>>('/lifebeauty/goodshareimg')

export const lifebeautyTechnicianlist = get<PagedInside<Technician>>('/life_beauty/technician_list')
export const lifebeautyTechnicianinfo = get<Reply<Technician>>('/life_beauty/technician_info')
export const lifebeautyTechniciangallery = get<Reply<{ data?: Work[]; meta: Paging }>>('/life_beauty/technician_gallery')

export const joinstorelist = get<Reply<ClaimableShops>>('/lifebeauty/joinstorelist')
export const storeapprovestatus = get<Reply<ShopClaim>>('/lifebeauty/storeapprovestatus')
export const approvestore = post<Reply<ShopClaimForm>>('/lifebeauty/approvestore')

export const settleorder = get<Reply<ShopSettlement>>('/lifebeauty/settleorder')
/** A negative `data.id` is a refusal, with its reason in `sms`. */
export const addorder = post<Reply<{ id: number; need_pay: number | string; sms?: string }> & { sms?: string }>('/lifebeauty/addorder')
/** `message` "Error": refused. */
export const payWxapp = post<Reply<ProviderOrder>>('/lifebeauty/pay_wxpayapp')
export const payMini = post<Reply<ProviderOrder>>('/lifebeauty/pay_mini')
export const alipayApp = post<Reply<ProviderOrder>>('/lifebeauty/pay_alipayapp')
