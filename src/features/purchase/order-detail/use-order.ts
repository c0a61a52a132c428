import { ref, watch } from 'vue'
import { closeLifeOrderData, closeOrder, lifeOrderDetailData, orderDetail } from '@/api/order'
import type { Reply } from '@/api/request'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow } from '@/runtime/page'
import { noAnswer } from '@/shared/answer'
import { clinicOrder } from '@/shared/orders/order-state'
import { usePaymentWindow } from '@/shared/orders/use-payment-window'
import { useSession } from '@/store/session'
import { fromClinic, fromShop, type ShownOrder } from './order-record'

/** One order, read afresh whenever its page shows: it may have been paid or given back on the page above. */
export function useOrder(order_id: string, tabType: number) {
  const order = ref<ShownOrder>()
  /** Why there is nothing to show. */
  const failure = ref('')
  usePaymentWindow(() => (order.value ? [order.value] : []))

  const ask = tabType === clinicOrder ? () => readWith(orderDetail({ order_id }), fromClinic) : () => readWith(lifeOrderDetailData({ id: order_id }), fromShop)

  let latest = 0
  async function read() {
    const mine = ++latest
    failure.value = ''
    const answer = await ask().catch(() => noAnswer)
    if (mine !== latest) return
    if (typeof answer !== 'string') order.value = answer
    else if (!order.value) failure.value = answer
  }
  onShow(read)
  const session = useSession()
  watch(
    () => session.hasLogin,
    (hasLogin) => {
      // It may be somebody else who logs in
      if (hasLogin) void read()
      else order.value = undefined
    },
  )

  async function cancel() {
    await withLoading(async () => {
      const { data: reply } = await (tabType === clinicOrder ? closeOrder({ order_id }) : closeLifeOrderData({ id: order_id }))
      // A clinic's reply does not tell a refusal from success: the order does
      await read()
      const cancelled = tabType === clinicOrder ? order.value?.isClosed : reply.code === 1
      if (cancelled) msg(reply.message, 2500, false, 'success')
      else msg(reply.message)
    }, '').catch(() => msg(noAnswer))
  }

  return { order, failure, read, cancel }
}

/** The order, or why there is none. */
async function readWith<Record>(call: Promise<{ data: Reply<Record> }>, shown: (record: Record) => ShownOrder): Promise<ShownOrder | string> {
  const { data: reply } = await call
  return reply.data ? shown(reply.data) : reply.message || noAnswer
}
