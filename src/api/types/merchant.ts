/*
 * Describes to the compiler what a shop owner's screens exchange with the server: orders and their
 * redemption, products and their audits, income, withdrawals and staff. The call map at the end
 * ties request lines to what they send and give; list rows go in as the first argument of a page
 * type, tabs as the second. Nothing here runs or checks a reply, so a field named differently from
 * the server's compiles and reads as undefined.
 */
import type { Choice, Decimal, Id, Named, Tab } from './common'
import type { Withdrawal, WithdrawalForm } from './partner'
import type { PageQuery, PagedInside, Prepared, Reply } from './reply'
import type { Technician } from './shop'

export interface ShopSummary {
  store?: Named
  /** The service's telephone number. */
  contact: string
  /** The last 30 days. */
  goods_count: number
  pay_amount: Decimal
  order_count: number
}

/**
 * What a look-up by code gives before the order is redeemed. ShopOrder inherits these fields, so a
 * required one added here is demanded of the order list's rows too.
 */
export interface RedeemableShopOrder {
  users_name: string
  user_mobile: string
  goods_names: string
  goods_money: Decimal
}

export interface ShopOrder extends RedeemableShopOrder {
  id?: Id
  /** 0: to be paid within the hour. */
  order_status?: Choice<number>
  goods_img: string
  goods_num: number
  total_money: Decimal
  created_at: string
  pay_at?: string
  order_no: string
  /** The customer's code, and when it was redeemed. */
  code: string
  code_time?: string
}

export interface Product {
  id: Id
  goods_name: string
  image_url: string
  sale_price: Decimal
  market_price: Decimal
  sale_num: number
  favorite_num: number
  /** 1: on sale. */
  is_sale: Choice<number>
  /**
   * Comes as a boolean or as a number, so `=== true` would miss 1 and `=== 1` would miss true.
   * Plain truthiness treats each pair alike.
   */
  isApprove: boolean | number
}

/**
 * A tree of categories within categories. `children` may be absent, so a walk has to end there as
 * well as at an empty array.
 */
export interface ProductCategory extends Named {
  parent_id?: Id
  children?: ProductCategory[]
}

/** What an owner writes about a product. */
export interface ProductDraft {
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

/** A paragraph or a picture of a description. An empty one comes without its words. */
export type ProductBlock = { type: 'text'; content?: string } | { type: 'img'; image?: string }

export interface ProductAudit {
  id: Id
  /** The product's; one that has never passed may have none yet. */
  table_id?: Id
  /** 0 in review, 1 approved, 9 refused, 8 withdrawn. */
  status: Choice<number>
  goods_name: string
  content: { image_url: string; sale_price: Decimal }
  /** HTML. */
  remark?: string
}

export interface LogEntry {
  id: Id
  type: { name: string }
  user: { mobile: string }
  created_at: string
}

export interface ShopFinance {
  storeName: string
  /** Missing while no card is bound. The server may keep the full number of the identity card back. */
  bank?: { name: string; id_card?: string; id_cardstar: string; card: string; bank: string }
  wallets: Decimal
  pendingAmount: Decimal
  allWallets: Decimal
  userMobile: string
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
    pay_at?: string
    code_time?: string
    code?: string
  }
}

/** What an owner writes about somebody who works there. */
export type TechnicianFields = Omit<Technician, 'id' | 'foucs' | 'store'>

/**
 * `content` leaves out the technician's own id, so `id` here names the audit. `Omit` does not
 * check the names it is given: if one of them is renamed in Technician, that field slips into
 * `content` and into addtechnician without an error.
 */
export interface TechnicianAudit {
  id: Id
  status: Choice<number>
  content?: TechnicianFields
  remark?: string
  approve_at?: string
  created_at: string
}

/**
 * Two spellings of the prefix are in use, `/lifebeauty` and `/life_beauty`. They are different
 * paths, so making them alike would change which address a key names.
 */
export interface MerchantCalls {
  'GET /lifebeauty/storeinfo': { gives: Reply<ShopSummary> }
  'GET /lifebeauty/getordercode': { marker: 'code'; sends: { code: string; store_id?: Id }; gives: Reply<RedeemableShopOrder> }
  'POST /lifebeauty/checkordercode': { marker: 'code'; sends: { code: string; store_id?: Id } }
  'GET /lifebeauty/smorderlist': {
    marker: 'code'
    sends: PageQuery & {
      check_code?: number
      store_id?: Id
      search?: string
      prepare?: number
      new_time_start?: string
      new_time_end?: string
      pay_time_start?: string
      pay_time_end?: string
      order_status?: Id
      fin_status?: Id
    }
    /**
     * The tabs bear the names of filters in `sends` but have another type: `order_status` goes out
     * as one id and comes back as a list of tabs.
     */
    gives: Prepared<ShopOrder, { order_status?: Tab[]; fin_status?: Tab[] }>
  }
  'GET /lifebeauty/smgoodslist': {
    sends: PageQuery & { store_id?: Id; search?: string; prepare?: number; sale?: Id }
    gives: Prepared<Product, { sale?: Tab[] }>
  }
  'POST /lifebeauty/approvegood': {
    marker: 'code'
    /**
     * `Partial` lets a request for the form go out with few fields. It also lets an incomplete
     * draft compile, so the required ones have to be tested before a draft is sent.
     */
    sends: Partial<ProductDraft> & { id?: string; approve_id?: string; prepare?: number; table_id?: string }
    /**
     * Here `cate_id` is the tree of categories; inside `detail` the same name holds the one chosen
     * id.
     */
    gives: Reply<{ cate_id?: ProductCategory[]; detail?: ProductDraft }>
  }
  'GET /lifebeauty/smgooddetail': { gives: Reply }
  'GET /lifebeauty/approvegoodslist': { sends: PageQuery & { store_id?: Id; status?: Id; prepare?: number }; gives: Prepared<ProductAudit, { status?: Tab[] }> }
  'POST /lifebeauty/sale': { sends: { id: Id; sale: number } }
  'POST /lifebeauty/del': { sends: { id: Id }; gives: Reply<boolean> }
  'POST /lifebeauty/revokeapprove': { sends: { id: Id }; gives: Reply<boolean> }
  'GET /lifebeauty/oploglist': { sends: PageQuery & { id: Id }; gives: PagedInside<LogEntry> }
  'GET /lifebeauty/financeconfig': { sends: { store_id: string }; gives: Reply<ShopFinance> }
  'GET /lifebeauty/financelist': {
    marker: 'code'
    sends: PageQuery & { store_id: string; prepare: number; status: Id }
    gives: Prepared<IncomeRow, { status?: Tab[] }>
  }
  'GET /lifebeauty/financedetail': { sends: { store_id: string; id: string }; gives: Reply<Income> }
  'POST /lifebeauty/setbank': {
    marker: 'code'
    /**
     * ShopFinance calls the bank `bank`, this call `bank_name`, so a bound card cannot be passed
     * on as it is. `id_card` may be left out, which fits a card whose full number the server kept
     * back.
     */
    sends: { name: string; id_card?: string; card: string; bank_name: string; verify_code: string; store_id: string }
  }
  'POST /lifebeauty/setwithdraw': {
    marker: 'code'
    /**
     * One path opens the form and withdraws, so the compiler accepts a withdrawal without `amount`
     * or `pwd`.
     */
    sends: { prepare?: number; store_id?: string; amount?: string; pwd?: string }
    gives: Reply<WithdrawalForm>
  }
  'GET /lifebeauty/withdrawlist': { sends: PageQuery & { store_id: string }; gives: PagedInside<Withdrawal> }
  'GET /lifebeauty/withdrawdetail': { sends: { id: unknown; store_id?: string }; gives: Reply<Withdrawal> }
  'POST /lifebeauty/checkbankpwd': {
    sends: { prepare?: number; store_id?: string; card?: string; verify_code?: string }
    /**
     * `token` matches the field that setbankpwd takes, so this call comes first where a token is
     * to be sent.
     */
    gives: Reply<{ mobile?: string; bank_info?: string; code?: number; token?: string }>
  }
  'POST /lifebeauty/setbankpwd': { marker: 'code'; sends: { pwd: string; token?: string; store_id?: string } }
  'GET /lifebeauty/technicianapprove': {
    sends: PageQuery & { store_id: string; status?: Id; prepare?: number }
    gives: Prepared<TechnicianAudit, { status?: Tab[] }>
  }
  'GET /life_beauty/technician_type': { gives: Reply }
  'POST /lifebeauty/techniciancalled': {
    sends: { prepare?: number; store_id: string; cate_id?: Id }
    gives: Reply<{ cate_id?: { id: Id; title: string; image?: string }[] }>
  }
  'GET /lifebeauty/gettechnician': { sends: { store_id: string; id: string }; gives: Reply<Technician> }
  'POST /lifebeauty/addtechnician': { marker: 'code'; sends: TechnicianFields & { table_id?: string; store_id: string } }
  'POST /lifebeauty/techniciantop': { marker: 'code'; sends: { store_id: string; id: Id } }
  'POST /life_beauty/release_works': { marker: 'code'; sends: { title: string; gallery: string[]; t_id: string }; gives: Reply<string> }
  'GET /life_beauty/up_sort': { marker: 'code'; sends: { id: Id } }
  'GET /life_beauty/gallery_del': { marker: 'code'; sends: { id?: Id }; gives: Reply<string> }
}
