import { get, post, type CallData, type PagedInside, type Paging, type Reply } from './request'
import type { Id } from './types/common'
import type {
  Income,
  IncomeRow,
  LogEntry,
  Product,
  ProductAudit,
  ProductCategory,
  ProductDraft,
  RedeemableShopOrder,
  ShopFinance,
  ShopSummary,
  Tab,
  TechnicianAudit,
} from './types/merchant'
import type { Withdrawal, WithdrawalForm } from './types/partner'
import type { Technician } from './types/shop'

export { lifebeautyTechniciangallery as WorksListData, lifebeautyTechnicianlist as technicianListData } from './local-shop'

// Called with `prepare` 1, many of these answer with the tabs or options of their page instead.

export const getLifeShopData = get<Reply<ShopSummary>>('/lifebeauty/storeinfo')
export const getordercode = get<Reply<RedeemableShopOrder>>('/lifebeauty/getordercode')
export const verifyOrderCode = post('/lifebeauty/checkordercode')
export const orderListData = <Order = unknown>(data?: CallData) =>
  get<Reply<Paging & { data?: Order[]; order_status?: Tab[]; fin_status?: Tab[] }>>('/lifebeauty/smorderlist')(data)

export const productListData = get<Reply<Paging & { data?: Product[]; sale?: Tab[] }>>('/lifebeauty/smgoodslist')
export const addProductData = post<Reply<{ cate_id?: ProductCategory[]; detail?: ProductDraft }>>('/lifebeauty/approvegood')
export const productDetailData = get('/lifebeauty/smgooddetail')
export const productAuditData = get<Reply<Paging & { data?: ProductAudit[]; status?: Tab[] }>>('/lifebeauty/approvegoodslist')
export const saleUpDownData = post('/lifebeauty/sale')
/** `data` true: deleted. */
export const delProductData = post<Reply<boolean>>('/lifebeauty/del')
/** `data` true: withdrawn. */
export const removeAuditData = post<Reply<boolean>>('/lifebeauty/revokeapprove')
export const operateRecordData = get<PagedInside<LogEntry>>('/lifebeauty/oploglist')

export const finaceData = get<Reply<ShopFinance>>('/lifebeauty/financeconfig')
export const finaceOrderListData = get<Reply<Paging & { data?: IncomeRow[]; status?: Tab[] }>>('/lifebeauty/financelist')
export const finaceOrderDetailData = get<Reply<Income>>('/lifebeauty/financedetail')
export const finaceChangeBrankData = post('/lifebeauty/setbank')
export const finaceWithdrawData = post<Reply<WithdrawalForm>>('/lifebeauty/setwithdraw')
export const finaceWithdrawListData = get<PagedInside<Withdrawal>>('/lifebeauty/withdrawlist')
export const finaceWithdrawdetailData = get<Reply<Withdrawal>>('/lifebeauty/withdrawdetail')
/** With `prepare` 1: the number that gets the SMS code; else `code` 0 and the `token` that sets a new password. */
export const finaceCheckPasswordData = post<Reply<{ mobile?: string; bank_info?: string; code?: number; token?: string }>>('/lifebeauty/checkbankpwd')
export const finaceSetPasswordData = post('/lifebeauty/setbankpwd')

export const technicianAuditData = get<Reply<Paging & { data?: TechnicianAudit[]; status?: Tab[] }>>('/lifebeauty/technicianapprove')
export const technicianCateListData = get('/life_beauty/technician_type')
export const sendCateListData = post<Reply<{ cate_id?: { id: Id; title: string; image?: string }[] }>>('/lifebeauty/techniciancalled')
export const techniciandetailData = get<Reply<Technician>>('/lifebeauty/gettechnician')
export const addTechnicianData = post('/lifebeauty/addtechnician')
export const TopTechnicianData = post('/lifebeauty/techniciantop')

/** This and `delWorksData` answer with a text to show in `data`. */
export const addWorksData = post<Reply<string>>('/life_beauty/release_works')
// Both change something, although they are GETs.
export const TopWorksData = get('/life_beauty/up_sort')
export const delWorksData = get<Reply<string>>('/life_beauty/gallery_del')
