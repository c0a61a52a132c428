import { computed } from 'vue'
import { closeLifeOrderData, closeOrder, lifeOrderDetailData, orderDetail } from '@/api/order'
import type { HttpReply, Reply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow } from '@/runtime/page'
import { noAnswer } from '@/shared/changes/answer'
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

  async function cancel() {
    const reply = await withLoading(async () => {
      const answer = await (isClinics ? closeOrder({ order_id }) : closeLifeOrderData({ id: order_id })).catch(() => undefined)
      await record.load()
      return answer?.data
    }, '正在取消订单')
    // A clinic's reply does not tell a refusal from success, and any reply may get lost: then the order does
    const cancelled = reply && !isClinics ? reply.code === 1 : record.data?.isClosed
    if (cancelled) msg(reply?.message ?? '订单已取消', 2500, false, 'success')
    else msg(reply ? reply.message : noAnswer)
  }

  const tip = computed(() => (isConfirming.value || !record.data ? confirmingTip : tipAt(record.data, now.value)))

  return { record, tip, isConfirming, cancel }
}

/** The reply with its order in the shape that the page shows. */
async function shownBy<Data>(call: Promise<HttpReply<Reply<Data>>>, shown: (order: Data) => ShownOrder) {
  const reply = await call
  const order = reply.data.data
  return { ...reply, data: { ...reply.data, data: order && shown(order) } }
}
