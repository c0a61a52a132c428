import { get, post, request, type CallData, type PagedInside, type Paging, type Reply } from './request'
import type { TextPage } from './types/common'
import type { Contribution, InvitedFriend, InviteSummary } from './types/points'

export { notifications } from './notification'

/** `msg_count`: unread private messages. */
export const commonApi = () => request<Reply<{ msg_count: number }>>({ url: '/config' })

export const myinviteConfig = () => request<Reply<InviteSummary>>({ url: '/myinvite/config' })
/** An explanation, by its `code`. */
export const myinviteReward = get<Reply<TextPage>>('/myinvite/reward')
/** `message` "今日已签": signed in already today. */
export const myinviteSignin = post<Reply<{ signin: { integral: number }; total_integral: number }>>('/myinvite/signin')
/** The server draws the share poster on demand, which takes far longer than other calls. */
export const myinviteGood = (data?: CallData) => request<Reply<{ file: string }>>({ url: '/myinvite/goods', data, timeout: 60_000 })
export const myinviteUserlist = get<PagedInside<InvitedFriend>>('/myinvite/userlist')
export const myinviteUserinvitelist = get<Reply<Paging & { data?: Contribution[]; user: { name: string }; sum: number }>>('/myinvite/userinvitelist')

export const orientation = post('/set_up/orientation')
/** Not 0: the targeted push is on. */
export const getOrientation = get<Reply<number>>('/set_up/get_orientation')
