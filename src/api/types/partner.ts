import type { Choice, Decimal, Id, Named } from './common'

export interface PartnerHome {
  name: string
  avatar: string | null
  invite_code: string
  /** 1: audited. */
  is_audit: number
  /** 0 refused, 1 passed, 2 under review. */
  is_enable?: { value: number; name?: string }
  amount?: Decimal
  is_bind_bank?: number
  /** 0: may withdraw. */
  status?: number
  sum_amount_day?: Decimal
  sum_amount_month?: Decimal
  commission_num?: Decimal
}

export type PartnerProfile = {
  name: string | null
  true_name: string | null
  sex: number
  age: number | string | null
  birthday: string | null
  mobile: string | null
  job: string | null
  qq_num: string | null
  wx_num: string | null
  province_id: Id
  city_id: Id
  /** "-" when there is none. */
  city_name: string
  address: string | null
}

export interface Inviter {
  avatar: string | null
  name: string
  invite_code: string
  /** 0: the code is somebody else's. */
  is_self: number
}

export interface CommissionRow {
  id: Id
  commission_price: Decimal
  deal_time: string
  /** 0 pending, 1 credited, 2 voided. */
  is_settlement: number
}

export interface Commission {
  commission_price: Decimal
  is_settlement: number
  source?: string
  customer: { name: string; wx_num?: string | null }
  order: {
    deal_price?: Decimal
    orderdealmsg?: { deal_project_third_name: string; deal_price: Decimal }[]
    commission_company: { name: string } | null
  }
}

export interface Withdrawal {
  id?: Id
  amount: Decimal
  created_at: string
  /** Partners get a number, shops a record. */
  status: number | Choice<number>
  balance?: Decimal
  service_charge?: Decimal
  order_no?: string
  reason?: string | null
}

export interface WithdrawalForm {
  /** What can be withdrawn, in yuan. */
  amount: Decimal
  true_name: string
  /** The bank's name and the card's last digits. */
  bank_info: string
  /** Whether a payment password is set. */
  setting_password: boolean
}

export interface BankIdentity {
  /** 2: verified. */
  is_audit: number
  mobile: string
  true_name: string
  id_number: string
}

export interface InvitedPartners {
  /** Empty when nobody invited this partner. */
  partner_name: string
  count: number
  income: Decimal
  partner_child: {
    id: Id
    avatar: string | null
    name: string
    child_count: number
    consumption: Decimal
    commission_price: Decimal
  }[]
}

export type Client = {
  id: Id
  name: string
  /** 1 man, 2 woman. */
  sex: number
  telphone: string
  mobile?: string | null
  age?: number | string | null
  birthday?: string | null
  wx_num?: string | null
  qq_num?: string | null
  province_id?: Id
  city_id?: Id
  city_name?: string
  address?: string | null
  job?: string | null
  id_number?: string | null
  intend?: number
  income_level?: string | null
  information?: string | null
  latent_demand?: string | null
  develop_channel?: number
  source_method?: string | null
  /** The day of the last save. */
  write_at?: string
  /** On the client list. */
  intentions_count?: number
}

export interface IntentionOrder extends Named {
  sex: number
  telphone: string
  customer_id: Id
  intention_project: string
  created_at: string
  status: number
  follow_status: string
}

export interface FollowUp {
  id: Id
  intention_order_id: Id
  created_at: string
  follow_method: string
  intention_project: string
  reserve_at: string | null
  arrival_at?: string | null
  follow_record: string | null
  /** Empty when no text was written. */
  follow_records?: unknown[]
  follow_status?: string
  customer_name?: string
  company_name?: string | null
  intention_organization?: Id
  intention_price?: Decimal
}

export interface Consultation {
  created_at: string
  intention_project: string
  intention_price: Decimal
}

export interface ReturnVisit {
  id: Id
  created_at?: string
  follow_time?: string
  playback_result: string | null
  playback_type?: string
  plan_type?: Id[]
  plan_other?: string | null
  telphone?: string
}

/** What a client bought. */
export interface Spending {
  id?: Id
  deal_time: string
  orderdealmsg?: { deal_project_third_name: string; deal_price: Decimal }[]
}

/** One thing to show to clients: a post, a treatment or a doctor. */
export interface MarketItem {
  id: Id
  type?: number
  /** Posts and doctors. */
  title?: string
  puretext?: string
  images?: string[]
  video?: string
  /** Treatments. */
  prefix?: string
  name?: string
  company?: { name: string } | null
  sale_price?: Decimal
  market_price?: Decimal
  sku?: { image_url?: string } | null
  /** Doctors. */
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  desc?: string | null
  avatar?: string | null
  share_num?: number
  browse_num?: number
}
