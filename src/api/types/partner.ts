/*
 * Describes to the compiler the requests and replies behind a partner's work: profile and
 * invitation, clients, what they intend to buy and the visits that follow, then commissions, the
 * bank card and withdrawals. Several replies are looser than the types that are sent, so a form
 * built from a reply has to fill gaps and turn values into strings first. Ids link the steps: a
 * client's goes into a new intention, and the intention's into its follow-ups and visit plans.
 * Withdrawal and WithdrawalForm also serve the shops' calls.
 */
import type { Choice, Decimal, Id, Named, TextPage } from './common'
import type { PageQuery, PagedInside, PagedOnTop, Reply } from './reply'

export interface PartnerHome {
  name: string
  avatar?: string
  invite_code: string
  /** 1: audited. */
  is_audit: number
  /** 0 refused, 1 passed, 2 under review. */
  is_enable?: { value: number; name: string }
  amount?: Decimal
  is_bind_bank: number
  /** 0: may withdraw. */
  status: number
  sum_amount_day: Decimal
  sum_amount_month: Decimal
  commission_num: Decimal
}

/**
 * An alias, not an interface: TypeScript accepts an alias of an object type, but not an interface,
 * where `Record<string, unknown>` is wanted. Changing the kind can break code that passes a
 * profile that way.
 */
export type PartnerProfile = {
  name?: string
  true_name?: string
  sex: number
  age?: number | string
  birthday?: string
  mobile?: string
  job?: string
  qq_num?: string
  wx_num?: string
  province_id: Id
  city_id: Id
  /** "-" when there is none. */
  city_name: string
  address?: string
}

/** What a partner writes of it. */
export interface ProfileFields {
  /** The name for clients. */
  name: string
  /**
   * Required, while PartnerProfile may lack it. A form filled from a profile has to turn an absent
   * `true_name` or `qq_num` into a string, and a numeric `age` such as 30 into '30'.
   */
  true_name: string
  sex: number
  age: string
  birthday: string
  mobile: string
  wx_num: string
  qq_num: string
  province_id: Id
  city_id: Id
  city_name: string
  address: string
  job: string
}

export interface Inviter {
  avatar?: string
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
  is_settlement?: number
}

/**
 * Shared by a commission's order and by a client's purchases, so a change here reaches both. It is
 * not exported; other modules get at it through those two types.
 */
interface DealtProject {
  deal_project_third_name: string
  deal_price: Decimal
}

export interface Commission {
  commission_price: Decimal
  is_settlement?: number
  source?: string
  customer: { name: string; wx_num: string }
  order: {
    deal_price?: Decimal
    orderdealmsg?: DealtProject[]
    commission_company?: { name: string }
  }
}

/**
 * Partners and shops both read this. `typeof status === 'number'` singles out a partner's, but
 * `status` can also be absent, so the other branch has to rule out undefined before it reads the
 * record.
 */
export interface Withdrawal {
  id?: Id
  amount: Decimal
  created_at: string
  /** Partners get a number, shops a record. */
  status?: number | Choice<number>
  balance?: Decimal
  service_charge?: Decimal
  order_no?: string
  reason?: string
}

/**
 * A partner's withdrawal has to carry a password. Where `setting_password` is false,
 * `/pay_password/verif` and then `/pay_password/set` come first.
 */
export interface WithdrawalForm {
  /** What can be withdrawn, in yuan. */
  amount: Decimal
  true_name: string
  /** The bank's name and the card's last digits. */
  bank_info: string
  /** Whether a payment password is set. */
  setting_password: boolean
}

/**
 * Holds three of the five fields of BankCard. The card's number and its bank are not among them,
 * so a form for editing has to ask for those again.
 */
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
  /**
   * One level deep: `child_count` tells how many children an entry has, not who they are.
   */
  partner_child: {
    id: Id
    avatar?: string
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
  mobile?: string
  age?: number | string
  birthday?: string
  wx_num?: string
  qq_num?: string
  province_id?: Id
  city_id?: Id
  city_name?: string
  address?: string
  job?: string
  id_number?: string
  intend?: number
  income_level?: string
  information?: string
  latent_demand?: string
  /**
   * ClientFields lacks this one. customer/edit takes it beside them, so an edit has to copy it
   * from the client explicitly or it is not sent.
   */
  develop_channel?: number
  source_method?: string
  /** The day of the last save. */
  write_at?: string
}

/** On the client list. */
export type ClientRow = Client & { intentions_count: number }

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
  reserve_at?: string
  arrival_at?: string
  /**
   * A text, while `follow_records` is an array. An empty array is truthy, so its length has to be
   * tested to learn whether a text was written.
   */
  follow_record?: string
  /** Empty when no text was written. */
  follow_records?: unknown[]
  follow_status: string
  customer_name: string
  company_name?: string
  intention_organization: Id
  intention_price: Decimal
}

export interface Consultation {
  created_at: string
  intention_project: string
  intention_price: Decimal
}

export interface ReturnVisit {
  id: Id
  created_at: string
  follow_time: string
  playback_result?: string
  playback_type: string
  /**
   * VisitPlanFields requires the list and wants strings in it, so `[3]` has to become `['3']`, and
   * an absent list `[]`, before saving.
   */
  plan_type?: Id[]
  plan_other?: string
  telphone: string
}

export interface VisitPlanFields {
  telphone: string
  playback_type: string
  plan_type: string[]
  plan_other: string
  playback_result: string
}

/** What a client bought. */
export interface Spending {
  id: Id
  deal_time: string
  orderdealmsg?: DealtProject[]
}

/** One thing to show to clients: a post, a treatment or a doctor. */
export interface MarketItem {
  /**
   * One flat type for three kinds: apart from `id` every field is optional, so the compiler does
   * not object when a doctor's field is read from a post. The kind was settled by the `type` in
   * the request.
   */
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
  /**
   * May be null as well as absent, like `avatar`. A test for undefined alone lets null through,
   * and reading `name` then throws; `?.` covers both.
   */
  company?: { name: string } | null
  sale_price?: Decimal
  market_price?: Decimal
  sku?: { image_url?: string }
  /** Doctors. */
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  desc?: string
  avatar?: string | null
  share_num?: number
  browse_num?: number
}

/** What is written down about a client. Without a region the client has none. */
export interface ClientFields {
  name: string
  sex: number
  telphone: string
  /** A second number. */
  mobile: string
  wx_num: string
  qq_num: string
  birthday: string
  age?: string
  province_id?: Id
  city_id?: Id
  address: string
  job: string
  id_number: string
  income_level?: string
  intend?: number
  source_method: string
  latent_demand: string
  information: string
  write_at: string
}

export interface IntentionFields {
  intention_project: string
  /** The budget; 0 for none. */
  intention_price?: Id
  intention_organization?: Id
  reserve_at: string
  follow_method: string
  /** 1: the deal is done. */
  follow_type: number
}

/**
 * `follow_record` is required here but optional in an edit, where leaving it out keeps the old
 * text. customer/set makes all of these fields optional, so a half-filled first intention
 * compiles.
 */
export interface NewIntention extends IntentionFields {
  follow_record: string
  annotation: string
}

export interface BankCard {
  true_name: string
  id_number: string
  bank_card_number: string
  opening_bank: string
  mobile: string
}

/**
 * Two page types are in use and have to match the endpoint: commissions, withdrawals, clients and
 * intentions come in PagedOnTop; follow-ups, consultations, purchases and marketing items in
 * PagedInside. The shops' withdrawals use PagedInside, although their rows have the same type.
 */
export interface PartnerCalls {
  'GET /partner/index': { gives: Reply<PartnerHome> }
  'GET /partner/get_info': { gives: Reply<PartnerProfile> }
  /** `invite_code` is that of who invited the new partner; `from_id` then comes along. */
  'POST /partner/set_info': { marker: 'status_code'; sends: ProfileFields & { invite_code?: string; from_id?: number } }
  'POST /partner/set': { marker: 'status_code'; sends: { name: string; avatar: string } }
  'GET /parent/info': { marker: 'status_code'; sends: { invite_code: string }; gives: Reply<Inviter> }
  'GET /partner/invite': { gives: Reply<InvitedPartners> }
  'GET /partner/get_agreement': { marker: 'code'; gives: Reply<{ note: TextPage }> }
  'GET /commission/list': { sends: PageQuery & { type: number }; gives: PagedOnTop<CommissionRow> }
  'GET /commission/detail': { sends: { id: string }; gives: Reply<Commission> }
  'GET /withdraw/list': { sends: PageQuery; gives: PagedOnTop<Withdrawal> }
  /** Some servers put the withdrawal into `data`, as usual, others send it alone. */
  'GET /withdraw/detail': { sends: { id: unknown }; gives: Withdrawal & { message?: string; data?: Withdrawal } }
  'GET /get/withdraw': { gives: Reply<WithdrawalForm> }
  'POST /withdraw': { marker: 'code'; sends: { amount: string; password: string } }
  'GET /pay/password': { gives: Reply<{ mobile: string; bank_info?: string }> }
  'POST /pay_password/verif': { marker: 'status_code'; sends: { mobile: string; verifyCode: string; bank_card_number: string }; gives: Reply<null> }
  'POST /pay_password/set': { marker: 'code'; sends: { pay_password: string } }
  'POST /marketing/tools': {
    sends: PageQuery & { city_id?: Id; type: number; keyword: string; category_id: Id; case_type: number; sort: number }
    gives: PagedInside<MarketItem>
  }
  'GET /category/list': { gives: Reply<Named[]> }
  'POST /share/accumulation': { gives: Reply }
  'GET /customer/list': { sends: PageQuery & { keyword?: string }; gives: PagedOnTop<ClientRow> }
  'GET /customer/info': { marker: 'status_code'; sends: { id: string }; gives: Reply<Client> }
  /** A first intention can come along. */
  'POST /customer/set': { marker: 'status_code'; sends: ClientFields & Partial<NewIntention> }
  'POST /customer/edit': { marker: 'status_code'; sends: ClientFields & { id: Id; develop_channel?: number } }
  'GET /project/option': { sends: { keyword?: string }; gives: Reply<Named[]> }
  'GET /company/option': { sends: { keyword?: string; city_id?: Id }; gives: Reply<Named[]> }
  'GET /customer/option': { marker: 'status_code'; sends: { keyword?: string }; gives: Reply<Named[]> }
  'POST /intention/list': { sends: PageQuery & { keyword?: string; sort: number }; gives: PagedOnTop<IntentionOrder> }
  'POST /intention/set': { marker: 'status_code'; sends: NewIntention & { customer_id?: Id } }
  'GET /intention/info': { sends: PageQuery & { id: string; sort: number }; gives: PagedInside<FollowUp> }
  'POST /record/add': { marker: 'status_code'; sends: { intention_order_id: string; follow_method: string; follow_record: string } }
  /** Without `follow_record` that stays as it is. */
  'POST /intention_record/edit': { marker: 'status_code'; sends: IntentionFields & { id: Id; intention_order_id: Id; follow_record?: string } }
  'GET /consultations': { sends: PageQuery & { id: string; customer_id: string }; gives: PagedInside<Consultation> }
  'GET /playback/plans': { sends: { intention_order_id: string }; gives: Reply<ReturnVisit[]> }
  'GET /plans/init': { sends: { intention_order_id: string }; gives: Reply<{ name: string; created_at: string; telphone: string }> }
  'POST /plans/save': {
    /**
     * VisitPlanFields carries no id, so a visit that already exists is named by adding `id` here;
     * a new one has none to give.
     */
    sends: VisitPlanFields & { id?: Id; intention_order_id: string }
  }
  'GET /consumption/records': { sends: PageQuery & { customer_id: string }; gives: PagedInside<Spending> }
  'POST /bank/binding': { marker: 'status_code'; sends: BankCard }
  'GET /binding/info': { gives: Reply<BankIdentity> }
  'POST /bank/edit': { marker: 'status_code'; sends: BankCard }
  'POST /verify/code': { marker: 'status_code'; sends: { mobile: string; verifyCode: string } }
}
