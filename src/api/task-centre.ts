import { get, post, type PagedInside, type Paging, type Reply } from './request'
import type { AdItem, Refused, TextPage } from './types/common'
import type { DailyTask, InvitedFriend, InviteSummary, LedgerRow, PointsGoods, TaskCentre } from './types/points'

export const slideData = get<Reply<{ items: AdItem[] }>>('/myinvite/slide')
/** An explanation, by its `code`. */
export const explainMoveData = get<Reply<TextPage>>('/myinvite/reward')
export const taskCenterData = get<Reply<TaskCentre>>('/myinvite/taskcenter')
/** `message` "今日已签": signed in already today. */
export const signinData = post<Reply<{ signin: { integral: number } }>>('/myinvite/signin')
export const getDailyTasks = get<Reply<DailyTask[]>>('/v1/daily-tasks')
export const drawAward = post<Reply<Refused>>('/v1/daily-tasks/receive')
export const incomeData = get<Reply<Paging & { total_integral: number; data: LedgerRow[] }>>('/mall/integraldetail')
export const getRecomListData = get<Reply<PointsGoods[]>>('/mall/recommendlist')
/** The new-user reward. Besides `status_code` 0, another `code` than 0 is a refusal, told in `data.desc`. */
export const sendRegisterDewbitData = post<Reply<{ desc?: string }>>('/mall/getintegral')

export const inviteData = get<Reply<InviteSummary>>('/myinvite/config')
export const inviteCarouselData = get<Reply<string[]>>('/myinvite/carousel')
export const inviteFriendsData = get<PagedInside<InvitedFriend>>('/myinvite/userlist')
export const inviteRegisterData = post('/myinvite/register')
export const getUserNameData = get<Reply<{ name: string }>>('/myinvite/code2user')
/** What an invited friend's registration and first purchases earn. */
export const getsendJfData =
  get<Reply<{ friendBuy: { amouts: number; integral: number }; invite: { integral: number } }>>('/myinvite/eventinfo')
