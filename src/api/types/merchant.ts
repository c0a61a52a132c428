import type { Prepared } from '../contract/reply'
import type { Choice, Decimal, Id, Named } from './common'
import type { Technician } from './shop'

export interface ShopSummary {
  store: Named
  /** The service's telephone number. */
  contact: string
  /** The last 30 days. */
  goods_count?: number
  pay_amount?: Decimal
  order_count?: number
}

export interface RedeemableShopOrder {
  users_name: string
  user_mobile: string
  goods_names: string
  goods_money: Decimal
}

/** A row of the shop's orders that were redeemed. */
export interface RedeemedShopOrder extends RedeemableShopOrder {
  code: string
  code_time: string
}

export interface ShopOrder {
  id?: Id
  /** 0: to be paid within the hour. */
  order_status?: Choice<number>
  goods_img: string
  goods_names: string
  goods_money: Decimal
  goods_num: number
  total_money: Decimal
  users_name: string
  user_mobile: string
  created_at: string
  pay_at?: string | null
  order_no: string
}

export interface Tab extends Choice {
  count?: number
}

export interface Product {
  id: Id
  goods_name: string
  image_url: string
  sale_price: Decimal
  market_price?: Decimal
  sale_num?: number
  favorite_num?: number
  /** 1: on sale. */
  is_sale: Choice<number>
  isApprove?: boolean | number
}

export interface ProductCategory extends Named {
  parent_id?: Id
  children?: ProductCategory[]
}

export type ProductDraft = {
  store_id: Id
  cate_id: Id
  cate_name?: string
  name: string
  market_price: Decimal
  sale_price: Decimal
  image_url: string
  gallery?: string[]
  content?: ProductBlock[]
}

/** A paragraph or a picture of a description. */
export type ProductBlock = { type: 'text'; content: string } | { type: 'img'; image: string }

export interface ProductAudit {
  id: Id
  table_id: Id
  /** 0 in review, 1 approved, 9 refused, 8 withdrawn. */
  status: Choice<number>
  goods_name: string
  content: { image_url: string; sale_price: Decimal }
  /** HTML. */
  remark?: string | null
}

export interface LogEntry {
  id: Id
  type: { name: string }
  user: { mobile: string }
  created_at: string
}

export interface ShopFinance {
  storeName?: string
  /** Null while no card is bound. */
  bank: { name: string; id_card: string; id_cardstar: string; card: string; bank: string } | null
  wallets?: Decimal
  pendingAmount?: Decimal
  allWallets?: Decimal
  userMobile?: string
}

export interface IncomeRow {
  id: Id
  title: string
  updated_at: string
  amount: Decimal
}

export interface Income {
  title: string
  order_amount: Decimal
  amount: Decimal
  order: {
    goods_price: Decimal
    users_name: string
    user_mobile: string
    goods_num: number
    order_no: string
    created_at: string
    pay_at?: string | null
    code_time?: string | null
    code?: string | null
  }
}

export interface TechnicianAudit {
  id: Id
  status: Choice<number>
  content?: Omit<Technician, 'id'> | null
  remark?: string | null
  approve_at?: string | null
  created_at: string
}

export type OrdersOfShop<Order> = Prepared<Order, { order_status?: Tab[]; fin_status?: Tab[] }>
