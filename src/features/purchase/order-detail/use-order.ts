import { computed } from 'vue'
import { closeLifeOrderData, closeOrder, lifeOrderDetailData, orderDetail } from '@/api/order'
import type { HttpReply, Reply } from '@/api/request'
import { msg } from '@/runtime/feedback'
import { onShow } from '@/runtime/page'
import { isSessionLost } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { clinicOrder, confirmingTip, orderStatus, tipAt } from '@/shared/orders/order-state'
import { useTimeToPay } from '@/shared/orders/use-time-to-pay'
import { isAwaited, useAwaitedPayments } from '@/shared/payment/awaited-payments'
import { useRecord } from '@/shared/loading/use-record'
import { fromClinic, fromShop, type ShownOrder } from './order-record'

/** One order, read afresh whenever its page shows: it may have been paid or given back on the page above. */
export function useOrder(order_id: string, tabType: number) {
  const isClinics = tabType === clinicOrder
  const record = useRecord(() => (isClinics ? shownBy(orderDetail({ order_id }), fromClinic) : shownBy(lifeOrderDetailData({ id: order_id }), fromShop)), {
    immediate: false,
  })
  onShow(record.load)
  const now = useTimeToPay(() => (record.data?.order_status === orderStatus.unpaid ? [record.data.created_at] : []), record.load)
  useAwaitedPayments(record.load)

  /** The provider has the money, and the server has yet to hear of it. */
  const isConfirming = computed(() => record.data?.order_status === orderStatus.unpaid && isAwaited({ id: order_id, tabType }))

  async function isClosed() {
    await record.load()
    if (record.state !== 'ready') throw new Error('The order could not be read')
    return !!record.data?.isClosed
  }
  const { run: cancel } = useChange({
    rule: 'asks',
    mask: '正在取消订单',
    isDone: isClosed,
    // A clinic's reply does not tell a refusal from success: the order does
    async send() {
      const answer = await (isClinics ? closeOrder({ order_id }) : closeLifeOrderData({ id: order_id }))
      return { ...answer, data: { ...answer.data, isClosed: !isSessionLost(answer.data) && (await isClosed()) } }
    },
    accepts: ({ isClosed }) => isClosed,
    done: ({ words }) => msg(words || '订单已取消', 2500, false, 'success'),
  })

  // The clock decides the words alone: what the server holds open can be paid and cancelled
  const order = computed(() => record.data)
  const tip = computed(() => (isConfirming.value || !record.data ? confirmingTip : tipAt(record.data, now.value)))

  return { record, order, tip, isConfirming, cancel }
}

/** The reply with its order in the shape that the page shows. */
async function shownBy<Data>(call: Promise<HttpReply<Reply<Data>>>, shown: (order: Data) => ShownOrder) {
  const reply = await call
  const order = reply.data.data
  return { ...reply, data: { ...reply.data, data: order && shown(order) } }
}
