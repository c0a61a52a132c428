import { get, post } from './request'

export {
  myinviteConfig as inviteData,
  myinviteReward as explainMoveData,
  myinviteSignin as signinData,
  myinviteUserlist as inviteFriendsData,
} from './app-config'
export { getDewbitDetailData as incomeData } from './points-mall'

export const slideData = get('/myinvite/slide')
export const taskCenterData = get('/myinvite/taskcenter')
export const getDailyTasks = get('/v1/daily-tasks')
export const drawAward = post('/v1/daily-tasks/receive')
export const getRecomListData = get('/mall/recommendlist')
/** The new-user reward. Besides `status_code` 0, another `code` than 0 is a refusal, told in `data.desc`. */
export const sendRegisterDewbitData = post('/mall/getintegral')

export const inviteCarouselData = get('/myinvite/carousel')
export const inviteRegisterData = post('/myinvite/register')
export const getUserNameData = get('/myinvite/code2user')
/** What an invited friend's registration and first purchases earn. */
export const getsendJfData = get('/myinvite/eventinfo')
