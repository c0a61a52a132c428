import { get, post } from './request'

export const myinviteStatistics = get('/myinvite/statistics')
export const myinviteInviteregister = post('/myinvite/inviteregister')
