import { onScopeDispose, watch } from 'vue'
import { usePage } from '@/runtime/page'
import { orderStatus, stateAt, type OrderRecord, type OrderTip } from './order-state'

/**
 * Keeps the states of unpaid orders up with the clock. One timer serves them all, and it rests
 * while their page is covered.
 */
export function usePaymentWindow(orders: () => (OrderRecord & OrderTip)[]) {
  const page = usePage()
  let timer: ReturnType<typeof setInterval> | undefined

  function tick() {
    // An order that ran out keeps its reason: it is not asked again
    for (const order of orders()) if (order.order_status === orderStatus.unpaid) Object.assign(order, stateAt(order, Date.now()))
  }

  watch(
    [page.shown, orders],
    ([shown]) => {
      clearInterval(timer)
      if (!shown) return
      tick()
      timer = setInterval(tick, 1000)
    },
    { immediate: true },
  )
  onScopeDispose(() => clearInterval(timer))
}
