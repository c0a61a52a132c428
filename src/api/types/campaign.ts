import type { Choice, Decimal, Id } from './common'
import type { CampaignOrder, PaymentState, ProviderOrder, RedeemReply, RedeemableOrder } from './order'
import type { PageQuery, PagedInside, Reply } from './reply'

/** A group-buy goods, of the platform or of a hospital. */
export interface GroupGoods {
  id: Id
  goods_name: string
  goods_image?: string
  goods_gallery?: string[]
  goods_video?: string
  goods_video_img?: string
  /** HTML. */
  goods_desc?: string
  groupon_price: Decimal
  sale_price?: Decimal
  reserve_price?: Decimal
  hosp_price?: Decimal
  /** How many people make a group. */
  scope?: number | string
  /** How many have joined so far. */
  groupon_count: number
  /** 1: running. */
  status?: number
  /** Seconds left. */
  expire_time?: number
  /** 0: this user may still buy. */
  if_buy?: number
  btn_show?: string
}

export interface GroupMember {
  avatar?: string
  name?: string
}

/** What stands on every page about a group. */
interface AroundGroup {
  /** Seconds left. */
  groupon_end_time: number
  /** The leader comes first. */
  groupon_member?: GroupMember[]
  /** HTML. */
  rules_desc?: string
  recommend?: GroupGoods[]
}

/** What an invited friend sees of a group. */
export interface GroupInvitation extends GroupGoods, AroundGroup {
  group_id?: Id
}

export interface GroupState extends AroundGroup {
  /** 1 or 2 formed, 0 failed. */
  groupon_status?: number
  groupon_surplus_num?: number
  owner_id?: Id
}

/** The same of a clinic's group. */
export interface ClinicGroupState extends Pick<GroupState, 'groupon_status' | 'groupon_member' | 'rules_desc'> {
  /** Seconds left; -1 when there is nothing to wait for. */
  groupon_end_time?: number
  group_surplus_num?: number
  /** The words of the button that invites friends. */
  group_button?: string
}

/** What a clinic sells to groups, as its lists show it. */
export interface ClinicGroupGoods extends Pick<GroupGoods, 'id' | 'goods_name' | 'goods_image'> {
  group_price: Decimal
  /** How many people wait for others. */
  group_count: number
  /** Their avatars. */
  orders?: string[]
}

/** A bought campaign goods in the buyer's lists. */
export interface CampaignPurchase {
  id?: Id
  group_id?: Id
  goods_image: string
  goods_name: string
  groupon_price?: Decimal
  seckill_price?: Decimal
  sale_price: Decimal
  leftover_price?: Decimal
  payed_money: Decimal
  /** 0 in progress, 1 formed, 2 failed. */
  groups_status: number
  verify_code?: string
  period_use?: string
  /** 2: a hospital's group buy. */
  gr_type?: number
  is_head?: number
}

interface FlashSaleOffer {
  id: Id
  seckill_price: Decimal
  sale_price: Decimal
  /** How many are left. */
  limited?: number
  can_buy: number
  btn_text: string
}

export interface FlashSaleEntry extends FlashSaleOffer {
  goods_image: string
  goods_name: string
}

export interface FlashSaleGoods extends FlashSaleOffer {
  name: string
  video?: string
  video_img?: string
  gallery?: string[]
  image_url?: string
  reserve_price?: Decimal
  leftover_price?: Decimal
  /** HTML. */
  desc: string
  /** Seconds until the sale starts (0 once it has) and until it ends. */
  seckillInfo?: { start_time: number; end_time: number }
}

/** Seconds until each round starts or ends. */
export interface FlashSaleTimes {
  current: { start_time: number; end_time: number }
  next: { start_time: number; end_time: number }
}

export interface Prize {
  id: Id
  prize_name: string
  /** A full address. */
  images: string
}

export interface Raffle {
  lotterys?: Prize[]
  /** Draws left. */
  lottery_times: number
  /** 1: the user has won a prize that waits for its order. */
  order_status: number
  /** HTML. */
  ac_desc: string
}

export interface Draw {
  /** The id of the prize won. */
  rid: Id
  /** 0 nothing, 1 points, 2 goods. */
  award_type: number
  lave_times: number
  name: string
  icon?: string
}

/** The order of a prize, from a raffle or a bargain. */
export interface PrizeOrder {
  id?: Id
  ac_name: string
  prize_image: string
  prize_name: string
  prize_money: string
  prize_type: Id
  /** 1: can be paid. */
  status: number
  fail_name: string
  btn_name: string
  user_name?: string
  user_mobile?: string
  user_address?: string
  order_time?: string
  order_no?: string
  after_name?: string
  after_no?: string
  send_status?: number | Choice
  company?: string
  company_address?: string
}

/** Who buys the thing of this `id`, and how it is paid. */
interface Buyer {
  id?: Id
  name?: string
  mobile?: string
  pay_type: number
}

export interface CampaignBuyer extends Buyer {
  /** 1 group buy, 2 flash sale. */
  from?: number
  group_id?: Id
  city?: string
  uid?: string
}

export interface Delivery {
  province_id?: Id
  city_id?: Id
  area_id?: Id
  address?: string
}

export interface CampaignCalls {
  'GET /bargain/user_order_list': { sends: PageQuery; gives: PagedInside<PrizeOrder> }
  'GET /bargain/user_order_detail': { sends: { id: Id }; gives: Reply<PrizeOrder> }
  'POST /bargain/orders': { sends: Buyer & Delivery & { receipt_id?: Id; prize_money?: Id }; gives: Reply<{ order_id?: Id; pay_data: ProviderOrder }> }
  'GET /bargain/orders/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /groupons/detail': { marker: 'code'; sends: { groupon_id: string }; gives: Reply<GroupGoods> }
  'GET /groupons/list': { sends: PageQuery; gives: PagedInside<GroupGoods> }
  'POST /groupons/situation': { marker: 'code'; sends: { group_id?: Id; groupon_id?: Id; type: string }; gives: Reply<GroupState> }
  'POST /groupons/invite': { marker: 'code'; sends: { groupon_id: string; user_id: string }; gives: Reply<GroupInvitation> }
  'GET /groupons/mygroupon': { sends: PageQuery; gives: PagedInside<CampaignPurchase> }
  'GET /marketings/share_img': { marker: 'status_code'; sends: { user_id?: string; groupon_id: string; type: string }; gives: Reply<{ file: string }> }
  'POST /marketing/orders': { marker: 'code'; sends: CampaignBuyer; gives: Reply<CampaignOrder> }
  'GET /marketing/orders/seckill': { sends: PageQuery; gives: PagedInside<CampaignPurchase> }
  'GET /marketing/orders/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /company/group_order_status/:id': { gives: Reply<Partial<PaymentState>> }
  'GET /seckills/goods': { marker: 'code'; sends: PageQuery & { is_next: number }; gives: PagedInside<FlashSaleEntry> }
  'GET /seckills/times': { marker: 'code'; gives: Reply<FlashSaleTimes> }
  'GET /seckills/goods/:id': { marker: 'code'; gives: Reply<FlashSaleGoods> }
  'GET /company/group_detail': { marker: 'code'; sends: { id: string }; gives: Reply<GroupGoods> }
  'GET /company/group_situation': { marker: 'code'; sends: { id?: Id; type: string; head_id: Id }; gives: Reply<ClinicGroupState> }
  'POST /company/invite': { marker: 'code'; sends: { groupon_id: string; user_id: string }; gives: Reply<GroupInvitation> }
  'POST /company/group_order': {
    marker: 'code'
    /** `head_id` 0: begins a group; absent: joins one. */
    sends: CampaignBuyer & Delivery & { head_id?: number; receiver_id: Id }
    gives: Reply<CampaignOrder>
  }
  'POST /company/order_deal': { sends: { order_id: Id } }
  'POST /wechat/jssdk_config': { gives: Reply }
  'GET /company/order_verify_detail': { sends: { order_id: string }; gives: RedeemReply<RedeemableOrder> }
  'POST /company/order_verify': { sends: { order_id: Id; verify_code: string } }
  'GET /lottery/lottery_detail': { marker: 'code'; sends: { id?: Id }; gives: Reply<Raffle> }
  'GET /lottery/lottery_win': { gives: Reply }
  'POST /lottery/lotterys': { marker: 'code'; sends: { id?: Id; device_id: number; wechat_name: string }; gives: Reply<Draw> }
  'GET /lottery/user_order_list': { sends: PageQuery; gives: PagedInside<PrizeOrder> }
  'GET /lottery/user_order_detail': { sends: { id: Id }; gives: Reply<PrizeOrder> }
  'POST /lottery/share_times': { sends: { id?: Id } }
}
