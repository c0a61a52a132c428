import { onScopeDispose, reactive, watch } from 'vue'
import type { Id } from '@/api/types/common'
import { usePage } from '@/runtime/page'

/** An order, and the kind that it is among "我的订单": clinics and shops count theirs apart. */
export interface ListedOrder {
  id: Id
  tabType: number
}

const keyOf = ({ id, tabType }: ListedOrder) => `${tabType}/${id}`

/** Orders whose money the provider took, until the server knows of it. Whoever leaves the pay page before finds them in lists and details. */
const awaited = reactive(new Set<string>())

export const awaitPayment = (order: ListedOrder) => void awaited.add(keyOf(order))
export const isAwaited = (order: ListedOrder): boolean => awaited.has(keyOf(order))
export const settlePayment = (order: ListedOrder) => void awaited.delete(keyOf(order))

/** Pages that show what becomes of such an order. */
const watching = new Set<() => boolean>()

/** Whether the person has the order before their eyes already. */
export const isWatched = () => [...watching].some((isShown) => isShown())

/** For a page that shows orders: `onKnown` runs when the server has heard of a payment. */
export function useAwaitedPayments(onKnown: () => unknown) {
  const page = usePage()
  watch(
    () => awaited.size,
    (now, before) => now < before && onKnown(),
  )
  const isShown = () => page.shown.value
  watching.add(isShown)
  onScopeDispose(() => watching.delete(isShown))
}
