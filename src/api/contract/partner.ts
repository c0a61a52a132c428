/*
 * Types a partner's calls: the profile, invitations, commissions, withdrawals and bank card, and
 * the clients with their intention orders. A client is saved first or together with an intention;
 * follow-up records and return-visit plans then refer to it by `intention_order_id`. Lists come in
 * two wrappers, `PagedOnTop` and `PagedInside`, so code that reads one list cannot simply be
 * pointed at another path.
 */
import type { Id, Named, TextPage } from '../types/common'
import type {
  BankIdentity,
  Client,
  Commission,
  CommissionRow,
  Consultation,
  FollowUp,
  IntentionOrder,
  InvitedPartners,
  Inviter,
  MarketItem,
  PartnerHome,
  PartnerProfile,
  ReturnVisit,
  Spending,
  Withdrawal,
  WithdrawalForm,
} from '../types/partner'
import type { PageQuery, PagedInside, PagedOnTop, Reply } from './reply'

/**
 * Each word gives two filter keys, a start and an end: `follow` becomes `follow_start` and
 * `follow_end`, so these four words make eight keys.
 */
type Span = 'follow' | 'reserve' | 'arrival' | 'write'
/**
 * These keys keep their names in the filter and hold text there, even `follow_type`, which is a
 * number in the calls that save it.
 */
type Words = 'name' | 'telphone' | 'qq_num' | 'intention_project' | 'follow_record' | 'follow_method' | 'follow_type' | 'source_method'

/** Days as "2026-05-20"; a text narrows the list down to what contains it. */
export type IntentionFilter = Partial<Record<`${Span}_start` | `${Span}_end` | Words, string>> & { intend?: number }

/**
 * `/withdraw/detail` is the exception among the replies: it gives the withdrawal itself, with no
 * `Reply` around it, so there is no `data` to unwrap.
 */
export interface PartnerCalls {
  'GET /partner/index': { gives: Reply<PartnerHome> }
  'GET /partner/get_info': { gives: Reply<PartnerProfile> }
  'POST /partner/set_info': {
    /**
     * The form goes out whole: all fields but the two about the invitation are required, and `age`
     * travels as text. The picture is not among them; `/partner/set` takes it with the name.
     */
    sends: {
      sex: number
      true_name: string
      name: string
      mobile: string
      wx_num: string
      qq_num: string
      age: string
      birthday: string
      province_id: Id
      city_id: Id
      city_name: string
      address: string
      job: string
      /** Of who invited the new partner; `from_id` then comes along. */
      invite_code?: string
      /**
       * The type does not tie this to `invite_code`; either compiles without the other, so the
       * caller keeps the pair together.
       */
      from_id?: number
    }
  }
  'POST /partner/set': { sends: { name: string; avatar: string } }
  'GET /parent/info': { sends: { invite_code: string }; gives: Reply<Inviter> }
  'GET /partner/invite': { gives: Reply<InvitedPartners> }
  'GET /partner/get_agreement': { gives: Reply<{ note: TextPage }> }
  'GET /commission/list': { sends: PageQuery & { type: number }; gives: PagedOnTop<CommissionRow> }
  'GET /commission/detail': { sends: { id: string }; gives: Reply<Commission> }
  'GET /withdraw/list': { sends: PageQuery; gives: PagedOnTop<Withdrawal> }
  'GET /withdraw/detail': { sends: { id: unknown }; gives: Withdrawal }
  'GET /get/withdraw': { gives: Reply<WithdrawalForm> }
  'POST /withdraw': { sends: { amount: string; password: string } }
  'GET /pay/password': { gives: Reply<{ mobile: string; bank_info?: string }> }
  'POST /pay_password/verif': { sends: { mobile: string; verifyCode: string; bank_card_number: string } }
  'POST /pay_password/set': { sends: { pay_password: string } }
  'POST /marketing/tools': {
    /**
     * Of the fields spelled out here only `city_id` may be left out; a listing without a search
     * still has to pass `keyword`.
     */
    sends: PageQuery & { city_id?: Id; type: number; keyword: string; category_id: Id; case_type: number; sort: number }
    gives: PagedInside<MarketItem>
  }
  'GET /category/list': { gives: Reply<Named[]> }
  'POST /share/accumulation': { gives: Reply }
  'GET /customer/list': { sends: PageQuery & { keyword?: string }; gives: PagedOnTop<Client> }
  'GET /customer/info': { sends: { id: string }; gives: Reply<Client> }
  'POST /customer/set': {
    /**
     * There is no id here, unlike in `/customer/edit`. The person's fields travel together with
     * those of an intention, such as `intention_project`, `intention_price` and `reserve_at`.
     */
    sends: {
      intention_organization?: Id
      follow_record?: string
      follow_type?: number
      reserve_at?: string
      annotation?: string
      intention_project: string
      intention_price: string
      follow_method: string
      intend?: number
      income_level?: string
      age?: string
      province_id?: Id
      city_id?: Id
      source_method: string
      write_at: string
      sex: number
      name: string
      /**
       * `telphone` and `mobile` are two separate fields and both are required. The spelling is
       * part of the request, so renaming the key would change what is sent.
       */
      telphone: string
      mobile: string
      birthday: string
      wx_num: string
      qq_num: string
      address: string
      job: string
      id_number: string
      latent_demand: string
      information: string
    }
  }
  'POST /customer/edit': {
    /**
     * Covers the person only. The project, price, organization, follow-up and reservation that
     * `/customer/set` accepts are not fields here; `/intention_record/edit` takes those.
     * `develop_channel` appears in this call alone.
     */
    sends: {
      develop_channel?: number
      id: Id
      intend?: number
      income_level?: string
      age?: string
      province_id?: Id
      city_id?: Id
      source_method: string
      write_at: string
      sex: number
      name: string
      telphone: string
      mobile: string
      birthday: string
      wx_num: string
      qq_num: string
      address: string
      job: string
      id_number: string
      latent_demand: string
      information: string
    }
  }
  'GET /project/option': { sends: { keyword?: string }; gives: Reply<Named[]> }
  'GET /company/option': { sends: { keyword?: string; city_id?: Id }; gives: Reply<Named[]> }
  'GET /customer/option': { sends: { keyword?: string }; gives: Reply<Named[]> }
  'POST /intention/list': { sends: PageQuery & IntentionFilter & { keyword?: string; sort: number }; gives: PagedOnTop<IntentionOrder> }
  'POST /intention/set': {
    /**
     * `customer_id` is optional, so the compiler does not notice an intention that names no
     * client.
     */
    sends: {
      intention_price?: string
      customer_id?: Id
      follow_record: string
      annotation: string
      intention_project: string
      intention_organization?: Id
      reserve_at: string
      follow_method: string
      follow_type: number
    }
  }
  'GET /intention/info': { sends: PageQuery & { id: string; sort: number }; gives: PagedInside<FollowUp> }
  'POST /record/add': { sends: { intention_order_id: string; follow_method: string; follow_record: string } }
  'POST /intention_record/edit': {
    /**
     * Two ids are needed: `id` for the record and `intention_order_id` for the order it belongs
     * to. `follow_record` may be left out here, while `/intention/set` and `/record/add` insist on
     * it.
     */
    sends: {
      follow_record?: string
      id: Id
      intention_order_id: Id
      intention_price: Id
      intention_project: string
      intention_organization?: Id
      reserve_at: string
      follow_method: string
      follow_type: number
    }
  }
  'GET /consultations': { sends: PageQuery & { id: string; customer_id: string }; gives: PagedInside<Consultation> }
  'GET /playback/plans': { sends: { intention_order_id: string }; gives: Reply<ReturnVisit[]> }
  'GET /plans/init': { sends: { intention_order_id: string }; gives: Reply<{ name: string; created_at: string; telphone: string }> }
  'POST /plans/save': {
    /**
     * `id` is the only optional field. `plan_type` is a list, so several kinds can go in one plan,
     * with `plan_other` as text beside them.
     */
    sends: { id?: Id; intention_order_id: string; playback_type: string; telphone: string; plan_type: string[]; plan_other: string; playback_result: string }
  }
  'GET /consumption/records': { sends: PageQuery & { customer_id: string }; gives: PagedInside<Spending> }
  'POST /bank/binding': { sends: { true_name: string; id_number: string; bank_card_number: string; opening_bank: string; mobile: string } }
  'GET /binding/info': { gives: Reply<BankIdentity> }
  'POST /bank/edit': { sends: { true_name: string; id_number: string; bank_card_number: string; opening_bank: string; mobile: string } }
  'POST /verify/code': { sends: { mobile: string; verifyCode: string } }
}
