import { get, post, type Reply } from './request'
import type { Token } from './types/accounts'

export const myinviteStatistics = get('/myinvite/statistics')
export const myinviteInviteregister = post<Reply<Token>>('/myinvite/inviteregister')
