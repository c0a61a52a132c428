/*
 * Types the calls around points: invitations and their rewards, daily tasks, the mall where points
 * are exchanged, and claims with pictures under `/collection_dewbit`. In the mall, an exchange
 * placed with `/mall/setorder` gives back an id, and `/mall/orderdetail` takes an id as text.
 */
import type { Token } from '../types/accounts'
import type { AdItem, Choice, Id, Refused, TextPage } from '../types/common'
import type {
  BackfillClaim,
  Contribution,
  DailyTask,
  EventRewards,
  Exchange,
  ExchangeRow,
  InviteSummary,
  InvitedFriend,
  LedgerRow,
  PointsGoods,
  PointsGoodsDetail,
  PointsMall,
  PointsSeries,
  TaskCentre,
} from '../types/points'
import type { PageQuery, PagedInside, PagedWithMeta, Paging, Prepared, Reply } from './reply'

/**
 * `source` is text in the invitation calls and in `/mall/getintegral`, but a number in
 * `/mall/setorder`, so one constant cannot serve them all.
 */
export interface PointsCalls {
  'GET /myinvite/config': { gives: Reply<InviteSummary> }
  'GET /myinvite/reward': { sends: { code: string }; gives: Reply<TextPage> }
  'POST /myinvite/signin': { sends: { source: string }; gives: Reply<{ signin: { integral: number }; total_integral: number }> }
  'GET /myinvite/goods': { sends: { id?: Id }; gives: Reply<{ file: string }> }
  'GET /myinvite/userlist': { sends: PageQuery & { type: number }; gives: PagedInside<InvitedFriend> }
  'GET /myinvite/userinvitelist': {
    /**
     * The paging fields lie in the same object as the rows, next to `user` and `sum`. Only `data`
     * may be absent, so a reader needs a fallback for the rows but not for the other two.
     */
    sends: PageQuery & { user_id: string }
    gives: Reply<Paging & { data?: Contribution[]; user: { name: string }; sum: number }>
  }
  'GET /mall/config': { gives: Reply<PointsMall> }
  'GET /mall/catelist': { gives: Reply<PointsSeries[]> }
  'GET /mall/goodslist': {
    /**
     * The bounds are text: a range from 100 to 500 is `points_start: '100'` and `points_end:
     * '500'`, and either may go alone. The possible values of `orderBy` come with the reply under
     * the same name, and may be missing. The capital B matters, since the shop lists spell their
     * key `orderby`.
     */
    sends: PageQuery & { series_id?: Id; search?: string; points_start?: string; points_end?: string; orderBy?: Id; prepare?: number }
    gives: Prepared<PointsGoods, { orderBy?: Choice[] }>
  }
  'GET /mall/orderlist': { sends: PageQuery; gives: PagedInside<ExchangeRow> }
  'GET /mall/orderdetail': { sends: { id: string }; gives: Reply<Exchange> }
  'GET /mall/integraldetail': { sends: PageQuery; gives: Reply<Paging & { total_integral: number; data?: LedgerRow[] }> }
  'GET /myinvite/slide': { gives: Reply<{ items?: AdItem[] }> }
  'GET /myinvite/taskcenter': { gives: Reply<TaskCentre> }
  'GET /v1/daily-tasks': { gives: Reply<DailyTask[]> }
  'POST /v1/daily-tasks/receive': { sends: { task_id: Id; source_type: string }; gives: Reply<Refused> }
  'GET /mall/recommendlist': { gives: Reply<PointsGoods[]> }
  'POST /mall/getintegral': { sends: { source: string }; gives: Reply<{ desc?: string }> }
  'GET /myinvite/carousel': { gives: Reply<string[]> }
  'POST /myinvite/register': { sends: { mobile: string; verify_code: string; user_code: string; source: string } }
  'GET /myinvite/code2user': { sends: { user_code: string }; gives: Reply<{ name: string }> }
  'GET /myinvite/eventinfo': { gives: Reply<EventRewards> }
  'GET /myinvite/statistics': { sends: { user_code: string; source: string } }
  'POST /myinvite/inviteregister': { sends: { mobile: string; verify_code: string; user_code: string; source: string }; gives: Reply<Token> }
  'GET /mall/detail': { sends: { id: Id }; gives: Reply<PointsGoodsDetail> }
  'POST /mall/checkgoods': { sends: { id: Id } }
  'POST /mall/setorder': {
    /**
     * Province and city are plain text here, not `Id` as in the partner forms. `goods_id` is the
     * one optional field, so the compiler accepts an order without it.
     */
    sends: { goods_id?: Id; user_name: string; user_phone: string; province_id: string; city_id: string; detailAddress: string; source: number }
    gives: Reply<{ id: Id }>
  }
  'GET /collection_dewbit/index': { sends: PageQuery & { status: number }; gives: PagedWithMeta<BackfillClaim> }
  'GET /collection_dewbit/count': { gives: { processing: number; not_through: number; complete: number } }
  'POST /collection_dewbit/create': {
    /**
     * All six fields are required, `gallery` included; a claim without pictures needs an empty
     * array to compile. `price` is text, so a number has to be converted first.
     */
    sends: { mobile: string; name: string; consumption_project: string; consumption_organization: string; price: string; gallery: string[] }
  }
  'GET /collection_dewbit/instructions': { gives: Reply<{ content: string }> }
}
