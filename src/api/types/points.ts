import type { Token } from './accounts'
import type { Choice, Decimal, Id, Named, Refused, Slides, TextPage } from './common'
import type { PageQuery, PagedInside, PagedWithMeta, Paging, Prepared, Reply } from './reply'

/** The user's own invitations and what they earned, in Dewbit. */
export interface InviteSummary {
  user_code: string
  name: string
  total_integral: number
  /** `code` not 0: signed in today. */
  sign_in: { signIn: { code: number } }
  today_invite: number
  user_num: number
  total_Ok_integral: number
  total_init_integral: number
}

export interface InvitedFriend {
  user_id: Id
  user_name_to_star: string
  created_at: string
  User_ok_order_amount_sum: number
  user_ok_integral_sum: number
  user_ok_integral_to_rmb: Decimal
  User_init_order_amount_sum: number
  user_init_integral_sum: number
}

/** What an invited friend brings: by the first purchase that is worth so much, and by registering. */
export interface EventRewards {
  friendBuy?: { amouts: number; integral: number }
  invite?: { integral: number }
}

/** What one friend brought. */
export interface Contribution {
  source: string
  created_at: string
  integral: number
}

export interface TaskCell {
  type?: { key: Id }
  img: string
  title: string
  tips: string
  btn: string
  isShow: boolean | number
  note?: TextPage
}

export interface TaskCentre {
  total_integral: number
  signin: TaskCell & { isSigin: boolean | number }
  task: Record<string, TaskCell>
}

export interface DailyTask {
  daily_task_id: Id
  name: string
  detail: string
  description: string
  icon: string
  /** "completed": the reward can be claimed. */
  status: 'waiting' | 'unfinished' | 'completed' | 'obtained'
}

export interface LedgerRow {
  id: Id
  source: string
  created_at: string
  integral: number | string
  type?: { value: number }
  expired_time?: string
}

export interface PointsGoods extends Named {
  image_url: string
  points: number
  /** `value` 0: freight is charged. */
  shipping?: Choice
  freight_type?: { key: Id; name: string }
  /** `value` 0: sold out. */
  zero_sku?: Choice
}

export interface PointsGoodsDetail extends PointsGoods {
  gallery?: string[]
  /** HTML, as is `remark`. */
  desc: string
  remark: string
  freight: Decimal
  /** `value` 2: only for a new user's first purchase. */
  exchange_type: Choice
  /** `value` 1: this user may exchange. */
  btnStyle: Choice
}

export interface PointsSeries {
  cate?: Named
  more: boolean | number
  list?: PointsGoods[]
}

export interface PointsMall {
  slide?: Slides
  /** Empty for guests. */
  total: number | ''
}

export interface ExchangedGoods {
  goods_img: string
  goods_name: string
  goods_num: number
  points: number
}

export interface ExchangeRow {
  id: Id
  created: string
  detail: ExchangedGoods
}

export interface Exchange {
  user_name: string
  user_phone: string
  user_address: string
  goods_points: number
  freight?: Decimal
  created_at: string
  order_no: string
  detail: ExchangedGoods
  note?: TextPage
  /** `status` 0: not shipped. */
  express?: { status: number; express_name?: string; express_no?: string; note?: string }
}

/** A claim of Dewbit for a purchase made outside the app. */
export interface BackfillClaim {
  consumption_organization: string
  consumption_project: string
  gallery?: string[]
  apply_time: string
  why?: string
}

export interface PointsCalls {
  'GET /myinvite/config': { marker: 'status_code'; gives: Reply<InviteSummary> }
  'GET /myinvite/reward': { marker: 'status_code'; sends: { code: string }; gives: Reply<TextPage> }
  'POST /myinvite/signin': { marker: 'code'; sends: { source: string }; gives: Reply<{ signin: { integral: number }; total_integral: number }> }
  'GET /myinvite/goods': { marker: 'status_code'; sends: { id?: Id }; gives: Reply<{ file: string }> }
  'GET /myinvite/userlist': { sends: PageQuery & { type: number }; gives: PagedInside<InvitedFriend> }
  'GET /myinvite/userinvitelist': {
    sends: PageQuery & { user_id: string }
    gives: Reply<Paging & { data: Contribution[]; user: { name: string }; sum?: number }>
  }
  'GET /mall/config': { gives: Reply<PointsMall> }
  'GET /mall/catelist': { gives: Reply<PointsSeries[]> }
  'GET /mall/goodslist': {
    sends: PageQuery & { series_id?: Id; search?: string; points_start?: string; points_end?: string; orderBy?: Id; prepare?: number }
    gives: Prepared<PointsGoods, { orderBy?: Choice[] }>
  }
  'GET /mall/orderlist': { sends: PageQuery; gives: PagedInside<ExchangeRow> }
  'GET /mall/orderdetail': { sends: { id: string }; gives: Reply<Exchange> }
  'GET /mall/integraldetail': { sends: PageQuery; gives: Reply<Paging & { total_integral: number; data: LedgerRow[] }> }
  'GET /myinvite/slide': { gives: Reply<Slides> }
  'GET /myinvite/taskcenter': { gives: Reply<TaskCentre> }
  'GET /v1/daily-tasks': { gives: Reply<DailyTask[]> }
  'POST /v1/daily-tasks/receive': { marker: 'code'; sends: { task_id: Id; source_type: string }; gives: Reply<Refused> }
  'GET /mall/recommendlist': { marker: 'status_code'; gives: Reply<PointsGoods[]> }
  'POST /mall/getintegral': { marker: 'code'; sends: { source: string }; gives: Reply<{ desc?: string }> }
  'GET /myinvite/carousel': { gives: Reply<string[]> }
  'POST /myinvite/register': { sends: { mobile: string; verify_code: string; user_code: string; source: string } }
  'GET /myinvite/code2user': { sends: { user_code: string }; gives: Reply<{ name: string }> }
  'GET /myinvite/eventinfo': { gives: Reply<EventRewards> }
  'GET /myinvite/statistics': { sends: { user_code: string; source: string } }
  'POST /myinvite/inviteregister': { marker: 'code'; sends: { mobile: string; verify_code: string; user_code: string; source: string }; gives: Reply<Token> }
  'GET /mall/detail': { marker: 'status_code'; sends: { id: Id }; gives: Reply<PointsGoodsDetail> }
  'POST /mall/checkgoods': { marker: 'code'; sends: { id: Id } }
  'POST /mall/setorder': {
    marker: 'code'
    sends: { goods_id?: Id; user_name: string; user_phone: string; province_id: string; city_id: string; detailAddress: string; source: number }
    gives: Reply<{ id: Id }>
  }
  'GET /collection_dewbit/index': { sends: PageQuery & { status: number }; gives: PagedWithMeta<BackfillClaim> }
  'GET /collection_dewbit/count': { gives: { processing: number; not_through: number; complete: number } }
  'POST /collection_dewbit/create': {
    marker: 'code'
    sends: { mobile: string; name: string; consumption_project: string; consumption_organization: string; price: string; gallery: string[] }
  }
  'GET /collection_dewbit/instructions': { marker: 'code'; gives: Reply<{ content: string }> }
}
