import type { ShopOrder } from '@/api/types/merchant'
import { orderStatus, tipAt } from '@/shared/orders/order-state'

export const unpaid = orderStatus.unpaid
export const toUse = 3
export const used = 10

export const isUnpaid = ({ order_status }: Pick<ShopOrder, 'order_status'>) => Number(order_status?.value) === unpaid

/** What the card says of an order's state. An unpaid one tells how long it is kept. */
export const stateText = (order: Pick<ShopOrder, 'order_status' | 'created_at'>, now: number): string =>
  isUnpaid(order) ? tipAt({ ...order, order_status: unpaid }, now).stateTip : (order.order_status?.name ?? '')

/** Who ordered, with the number as far as the server tells it. */
export const customerOf = ({ users_name, user_mobile }: Pick<ShopOrder, 'users_name' | 'user_mobile'>) =>
  users_name && user_mobile ? `${users_name}（${user_mobile}）` : users_name || user_mobile

/** Nothing was paid, or it went back. */
export const hasPayment = ({ order_status }: Pick<ShopOrder, 'order_status'>) => ![0, -1, -2].includes(Number(order_status?.value))

export interface Dates {
  new_time_start: string
  new_time_end: string
  pay_time_start: string
  pay_time_end: string
}
export const noDates = (): Dates => ({ new_time_start: '', new_time_end: '', pay_time_start: '', pay_time_end: '' })

export const periods = [
  { title: '下单时间', name: '下单', start: 'new_time_start', end: 'new_time_end' },
  { title: '付款时间', name: '付款', start: 'pay_time_start', end: 'pay_time_end' },
] as const

/** What is wrong with a pair of days, or nothing. Both may be missing. */
export function periodFault(name: string, start: string, end: string): string {
  if (start && !end) return `${name}结束时间不能为空`
  if (end && !start) return `${name}开始时间不能为空`
  return start > end ? `${name}开始时间不能大于结束时间` : ''
}
