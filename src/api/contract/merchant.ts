/*
 * Types the calls with which a shop runs its business: redeeming order codes, following its
 * orders, handing in products and technicians for approval, and withdrawing its income. `store_id`
 * says in many of them which shop is meant. Lists with tabs are typed `Prepared`, each with the
 * name of the filter its tabs belong to. Withdrawals reuse the partner types, and a technician's
 * record is the one from the shop types.
 */
import type { Id } from '../types/common'
import type {
  Income,
  IncomeRow,
  LogEntry,
  OrdersOfShop,
  Product,
  ProductAudit,
  ProductBlock,
  ProductCategory,
  ProductDraft,
  RedeemableShopOrder,
  RedeemedShopOrder,
  ShopFinance,
  ShopOrder,
  ShopSummary,
  Tab,
  TechnicianAudit,
} from '../types/merchant'
import type { Withdrawal, WithdrawalForm } from '../types/partner'
import type { Technician } from '../types/shop'
import type { PageQuery, PagedInside, Prepared, Reply } from './reply'

/**
 * `/lifebeauty` and `/life_beauty` are different paths, and keys are matched letter for letter, so
 * take care which one a call uses. Redeeming takes two calls with the same fields:
 * `/lifebeauty/getordercode` gives the order to look at, then `/lifebeauty/checkordercode` redeems
 * it and tells just whether that was done. `/lifebeauty/setwithdraw` has no required field, so its
 * form can be fetched with `prepare` before an amount and a password are known.
 */
export interface MerchantCalls {
  'GET /lifebeauty/storeinfo': { gives: Reply<ShopSummary> }
  'GET /lifebeauty/getordercode': { sends: { code: string; store_id?: Id }; gives: Reply<RedeemableShopOrder> }
  'POST /lifebeauty/checkordercode': { sends: { code: string; store_id?: Id } }
  'GET /lifebeauty/smorderlist': {
    sends: PageQuery & {
      check_code?: number
      store_id?: Id
      search?: string
      prepare?: number
      /**
       * Two separate ranges follow, `new_time_…` and `pay_time_…`. Each end is optional by itself,
       * so a range open on one side compiles.
       */
      new_time_start?: string
      new_time_end?: string
      pay_time_start?: string
      pay_time_end?: string
      order_status?: Id
      fin_status?: Id
    }
    /**
     * The rows are a union that does not depend on the `check_code` sent. Tell the two kinds apart
     * before reading a field that just one of them has.
     */
    gives: OrdersOfShop<ShopOrder | RedeemedShopOrder>
  }
  'GET /lifebeauty/smgoodslist': {
    sends: PageQuery & { store_id?: Id; search?: string; prepare?: number; sale?: Id }
    /**
     * The tabs come back under the name of the filter they belong to, as `status` does in the
     * lists of audits and income.
     */
    gives: Prepared<Product, { sale?: Tab[] }>
  }
  'POST /lifebeauty/approvegood': {
    /**
     * With all fields optional, `prepare` can go without a product to get the categories and any
     * draft. For the same reason the compiler does not notice when a product is handed in without
     * a name or price; the form has to check that.
     */
    sends: {
      id?: string
      approve_id?: string
      prepare?: number
      table_id?: string
      cate_id?: Id
      name?: string
      /**
       * Prices are text, so convert them before comparing: as text, '9' is greater than '10'.
       */
      market_price?: string
      sale_price?: string
      image_url?: string
      gallery?: string[]
      content?: ProductBlock[]
      store_id?: Id
    }
    /**
     * `cate_id` is the list of categories to choose from, whereas the field of that name in
     * `sends` is the single one chosen. `detail` may be absent, so a form must be able to start
     * empty.
     */
    gives: Reply<{ cate_id?: ProductCategory[]; detail?: ProductDraft }>
  }
  'GET /lifebeauty/smgooddetail': { gives: Reply }
  'GET /lifebeauty/approvegoodslist': {
    sends: PageQuery & { store_id?: Id; status?: Id; prepare?: number }
    gives: Prepared<ProductAudit, { status?: Tab[] }>
  }
  'POST /lifebeauty/sale': { sends: { id: Id; sale: number } }
  'POST /lifebeauty/del': { sends: { id: Id }; gives: Reply<boolean> }
  'POST /lifebeauty/revokeapprove': { sends: { id: Id }; gives: Reply<boolean> }
  'GET /lifebeauty/oploglist': { sends: PageQuery & { id: Id }; gives: PagedInside<LogEntry> }
  'GET /lifebeauty/financeconfig': { sends: { store_id: string }; gives: Reply<ShopFinance> }
  'GET /lifebeauty/financelist': {
    /**
     * `prepare` and `status` are required here, unlike in the lists of products and audits, so
     * even the first load has to send a value for both.
     */
    sends: PageQuery & { store_id: string; prepare: number; status: Id }
    gives: Prepared<IncomeRow, { status?: Tab[] }>
  }
  'GET /lifebeauty/financedetail': { sends: { store_id: string; id: string }; gives: Reply<Income> }
  'POST /lifebeauty/setbank': { sends: { name: string; id_card: string; card: string; bank_name: string; verify_code: string; store_id: string } }
  'POST /lifebeauty/setwithdraw': { sends: { prepare?: number; store_id?: string; amount?: string; pwd?: string }; gives: Reply<WithdrawalForm> }
  'GET /lifebeauty/withdrawlist': { sends: PageQuery & { store_id: string }; gives: PagedInside<Withdrawal> }
  'GET /lifebeauty/withdrawdetail': { sends: { id: unknown; store_id?: string }; gives: Reply<Withdrawal> }
  'POST /lifebeauty/checkbankpwd': {
    /**
     * The call can be made without the card and code, and all parts of the answer are optional to
     * match.
     */
    sends: { prepare?: number; store_id?: string; card?: string; verify_code?: string }
    /**
     * `code` is the call's own outcome inside the reply. Check it and `token` before going on to
     * `/lifebeauty/setbankpwd`, where `token` is optional and its absence would pass the compiler.
     */
    gives: Reply<{ mobile?: string; bank_info?: string; code?: number; token?: string }>
  }
  'POST /lifebeauty/setbankpwd': { sends: { pwd: string; token?: string; store_id?: string } }
  'GET /lifebeauty/technicianapprove': {
    /**
     * `store_id` is required here and must be text, while the lists of orders and products leave
     * it optional.
     */
    sends: PageQuery & { store_id: string; status?: Id; prepare?: number }
    gives: Prepared<TechnicianAudit, { status?: Tab[] }>
  }
  'GET /life_beauty/technician_type': { gives: Reply }
  'POST /lifebeauty/techniciancalled': {
    sends: { prepare?: number; store_id: string; cate_id?: Id }
    /**
     * As with products, `cate_id` is a list of choices in the answer and one chosen `Id` in what
     * is sent.
     */
    gives: Reply<{ cate_id?: { id: Id; title: string; image?: string }[] }>
  }
  'GET /lifebeauty/gettechnician': { sends: { store_id: string; id: string }; gives: Reply<Technician> }
  'POST /lifebeauty/addtechnician': {
    /**
     * `table_id` is the one optional field, so a change to a technician sends the whole record
     * again. `working_time` is an `Id` and not a text to be typed in freely.
     */
    sends: { table_id?: string; name: string; image: string; job: string; working_time: Id; good_at: string; desc: string; store_id: string }
  }
  'POST /lifebeauty/techniciantop': { sends: { store_id: string; id: Id } }
  'POST /life_beauty/release_works': { sends: { title: string; gallery: string[]; t_id: string }; gives: Reply<string> }
  'GET /life_beauty/up_sort': { sends: { id: Id } }
  'GET /life_beauty/gallery_del': { sends: { id?: Id }; gives: Reply<string> }
}
