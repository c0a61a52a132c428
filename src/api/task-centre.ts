import { get, post, type Reply } from './request'
import type { AdItem, Refused } from './types/common'
import type { DailyTask, EventRewards, PointsGoods, TaskCentre } from './types/points'

export {
  myinviteConfig as inviteData,
  myinviteReward as explainMoveData,
  myinviteSignin as signinData,
  myinviteUserlist as inviteFriendsData,
} from './app-config'
export { getDewbitDetailData as incomeData } from './points-mall'

export const slideData = get<Reply<{ items?: AdItem[] }>>('/myinvite/slide')
export const taskCenterData = get<Reply<TaskCentre>>('/myinvite/taskcenter')
export const getDailyTasks = get<Reply<DailyTask[]>>('/v1/daily-tasks')
export const drawAward = post<Reply<Refused>>('/v1/daily-tasks/receive')
export const getRecomListData = get<Reply<PointsGoods[]>>('/mall/recommendlist')
/** The new-user reward. Besides `status_code` 0, another `code` than 0 is a refusal, told in `data.desc`. */
export const sendRegisterDewbitData = post<Reply<{ desc?: string }>>('/mall/getintegral')

export const inviteCarouselData = get<Reply<string[]>>('/myinvite/carousel')
export const inviteRegisterData = post('/myinvite/register')
export const getUserNameData = get<Reply<{ name: string }>>('/myinvite/code2user')
/** What an invited friend's registration and first purchases earn. */
export const getsendJfData = get<Reply<EventRewards>>('/myinvite/eventinfo')
