import { post, request, type CallData, type Reply } from './request'
import type { ProviderOrder } from './types/order'

/** Payment orders for a clinic's goods. `message` "Error": refused. */
export const payWxapp = post<Reply<ProviderOrder>>('/pay_wxapp')
export const alipayApp = post<Reply<ProviderOrder>>('/pay_alipayapp')
export const payMini = (data?: CallData) =>
  request<Reply<ProviderOrder>>({
    url: '/pay_mini',
    method: 'POST',
    data,
    fail: ({ errMsg }) => console.warn('The payment order did not reach the server:', errMsg),
  })
