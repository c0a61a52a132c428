import { computed, ref, watch } from 'vue'
import { myOrders } from '@/api/order'
import type { OrderRow } from '@/api/types/order'
import { onHandedBack } from '@/runtime/page'
import { onReturn } from '@/shared/loading/on-return'
import { orderStatus } from '@/shared/orders/order-state'
import { useTimeToPay } from '@/shared/orders/use-time-to-pay'
import { useAwaitedPayments } from '@/shared/payment/awaited-payments'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** `type` is also how the server names the tab. */
export const orderTabs: { type: number; name: string }[] = [
  { type: 0, name: '全部' },
  { type: 1, name: '待付款' },
  { type: 2, name: '待使用' },
  { type: 3, name: '待评价' },
]
export const tabToReview = 3

/** Orders of clinics and of shops may have the same id. */
export const orderKey = ({ tabType, id }: OrderRow) => `${tabType} ${id}`

/** One list a tab. Each is asked for when its tab first opens, and again after its orders may have changed. */
export function useOrderTabs(state: string | undefined) {
  const current = ref(orderTabs.some(({ type }) => type === Number(state)) ? Number(state) : 0)
  const lists = orderTabs.map(({ type }) =>
    usePagedList((number) => myOrders({ type, pagesize: 6, page: number }), { immediate: false, once: true, rowKey: orderKey }),
  )
  const list = computed(() => lists[current.value]!)
  const now = useTimeToPay(
    () => list.value.rows.filter(({ order_status }) => order_status === orderStatus.unpaid).map(({ created_at }) => created_at),
    () => list.value.reload(),
  )

  const upToDate = new Set<number>()

  function load() {
    if (upToDate.has(current.value) && list.value.state !== 'failed') return
    upToDate.add(current.value)
    void list.value.reload()
  }
  watch(current, load, { immediate: true })

  let isReviewed = false
  onHandedBack('reviewedOrder', (reviewed) => {
    list.value.remove(list.value.rows.filter(({ id, table_type }) => `${table_type} ${id}` === `${reviewed.table_type} ${reviewed.id}`))
    isReviewed = true
  })

  useAwaitedPayments(() => {
    upToDate.clear()
    load()
  })

  onReturn(() => {
    upToDate.clear()
    // The other lists still hold a reviewed order: asked again, it would come back at once
    if (isReviewed && current.value !== tabToReview) upToDate.add(current.value)
    isReviewed = false
    load()
  })

  return { current, lists, now }
}
