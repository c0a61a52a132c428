/*
 * Types the calls for bargains, group purchases, flash sales and raffles, from looking at the
 * goods to ordering, paying and listing what was bought or won. The order calls give what a
 * payment needs, and the calls on an order's `:id` then give a partial `PaymentState`. Clinic
 * groups under `/company` run beside those under `/groupons`: they share the goods and invitation
 * types but have a group state of their own.
 */
import type {
  CampaignPurchase,
  ClinicGroupState,
  Draw,
  FlashSaleEntry,
  FlashSaleGoods,
  FlashSaleTimes,
  GroupGoods,
  GroupInvitation,
  GroupState,
  PrizeOrder,
  Raffle,
  Win,
} from '../types/campaign'
import type { Id } from '../types/common'
import type { CampaignOrder, PaymentState, ProviderOrder, RedeemReply, RedeemableOrder } from '../types/order'
import type { PageQuery, PagedInside, Reply } from './reply'

/**
 * A `:id` is part of the literal key, so `PathOf` hands it on unfilled: 'GET /seckills/goods/:id'
 * yields '/seckills/goods/:id'. It does not appear in `sends`, so the type does not ask for it
 * there. The payment calls give `Partial<PaymentState>`, and an absent field means unknown, not
 * unpaid.
 */
export interface CampaignCalls {
  'GET /bargain/user_order_list': { sends: PageQuery; gives: PagedInside<PrizeOrder> }
  'GET /bargain/user_order_detail': { sends: { id: Id }; gives: Reply<PrizeOrder> }
  'POST /bargain/orders': {
    /**
     * The recipient can be given by `receipt_id` or by name, number and area fields. All of them
     * are optional and the type demands neither way, so the caller has to make sure one is
     * complete.
     */
    sends: {
      pay_type: number
      id?: Id
      name?: string
      mobile?: string
      province_id?: Id
      city_id?: Id
      area_id?: Id
      address?: string
      receipt_id?: Id
      prize_money?: Id
    }
    /**
     * `order_id` may be absent although `pay_data` is promised, so check it before asking
     * `/bargain/orders/:id` how the payment stands.
     */
    gives: Reply<{ order_id?: Id; pay_data: ProviderOrder }>
  }
  'GET /bargain/orders/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /groupons/detail': { sends: { groupon_id: string }; gives: Reply<GroupGoods> }
  'GET /groupons/list': { sends: PageQuery; gives: PagedInside<GroupGoods> }
  'POST /groupons/situation': { sends: { group_id?: Id; groupon_id?: Id; type: string }; gives: Reply<GroupState> }
  'POST /groupons/invite': { sends: { groupon_id: string; user_id: string }; gives: Reply<GroupInvitation> }
  'GET /groupons/mygroupon': { sends: PageQuery; gives: PagedInside<CampaignPurchase> }
  'GET /marketings/share_img': { sends: { user_id?: string; groupon_id: string; type: string }; gives: Reply<{ file: string }> }
  'POST /marketing/orders': {
    /**
     * `city` is the one field about place here, whereas `/company/group_order` also demands a
     * receiver.
     */
    sends: { group_id?: Id; uid?: string; from?: number; id?: Id; name?: string; mobile?: string; city?: string; pay_type: number }
    gives: Reply<CampaignOrder>
  }
  'GET /marketing/orders/seckill': { sends: PageQuery; gives: PagedInside<CampaignPurchase> }
  'GET /marketing/orders/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /company/group_order_status/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /seckills/goods': { sends: PageQuery & { is_next: number }; gives: PagedInside<FlashSaleEntry> }
  'GET /seckills/times': { gives: Reply<FlashSaleTimes> }
  'GET /seckills/goods/:id': { gives: Reply<FlashSaleGoods> }
  'GET /company/group_detail': { sends: { id: string }; gives: Reply<GroupGoods> }
  'GET /company/group_situation': { sends: { id?: Id; type: string; head_id: Id }; gives: Reply<ClinicGroupState> }
  'POST /company/invite': { sends: { groupon_id: string; user_id: string }; gives: Reply<GroupInvitation> }
  'POST /company/group_order': {
    /**
     * `head_id` has to be tested against undefined and not for truth. Since 0 begins a group, a
     * helper that drops falsy values before sending would turn beginning a group into joining one.
     */
    sends: {
      from?: number
      id?: Id
      group_id?: Id
      /** 0: begins a group; absent: joins one. */
      head_id?: number
      uid?: string
      name?: string
      mobile?: string
      city?: string
      pay_type: number
      /**
       * A receiver must be named even when the optional area and address fields below are sent as
       * well.
       */
      receiver_id: Id
      province_id?: Id
      city_id?: Id
      area_id?: Id
      address?: string
    }
    /**
     * The same type as `/marketing/orders` gives, so one payment step can take either answer.
     */
    gives: Reply<CampaignOrder>
  }
  'POST /company/order_deal': { sends: { order_id: Id } }
  'POST /wechat/jssdk_config': { gives: Reply }
  'GET /company/order_verify_detail': { sends: { order_id: string }; gives: RedeemReply<RedeemableOrder> }
  'POST /company/order_verify': { sends: { order_id: Id; verify_code: string } }
  'GET /lottery/lottery_detail': { sends: { id?: Id }; gives: Reply<Raffle> }
  'GET /lottery/lottery_win': { sends: PageQuery & { id?: Id; mine?: number }; gives: PagedInside<Win> }
  'POST /lottery/lotterys': { sends: { id?: Id; device_id: number; wechat_name: string }; gives: Reply<Draw> }
  'GET /lottery/user_order_list': { sends: PageQuery; gives: PagedInside<PrizeOrder> }
  'GET /lottery/user_order_detail': { sends: { id: Id }; gives: Reply<PrizeOrder> }
  'POST /lottery/share_times': { sends: { id?: Id } }
}
