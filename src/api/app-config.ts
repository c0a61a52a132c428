import { get, post } from './request'

export { notifications } from './notification'

/** `msg_count`: unread private messages. */
export const commonApi = () => get('/config')()

export const myinviteConfig = () => get('/myinvite/config')()
/** An explanation, by its `code`. */
export const myinviteReward = get('/myinvite/reward')
/** `message` "今日已签": signed in already today. */
export const myinviteSignin = post('/myinvite/signin')
/** The server draws the share poster on demand, which takes far longer than other calls. */
export const myinviteGood = get('/myinvite/goods', { timeout: 60_000 })
export const myinviteUserlist = get('/myinvite/userlist')
export const myinviteUserinvitelist = get('/myinvite/userinvitelist')

export const orientation = post('/set_up/orientation')
/** Not 0: the targeted push is on. */
export const getOrientation = get('/set_up/get_orientation')
