import { post } from './request'

/** Payment orders for a clinic's goods. `message` "Error": refused. */
export const payWxapp = post('/pay_wxapp')
export const alipayApp = post('/pay_alipayapp')
export const payMini = post('/pay_mini', { fail: ({ errMsg }) => console.warn('The payment order did not reach the server:', errMsg) })
