import { onScopeDispose, reactive, watch } from 'vue'
import type { Id } from '@/api/types/common'
import { usePage } from '@/runtime/page'

/** An order, and the kind that it is among "我的订单": clinics and shops count theirs apart. */
export interface ListedOrder {
  id: Id
  tabType: number
}

/** After that long nobody asks any more, and the order can be paid again: the server refuses if it was. */
const patience = 10 * 60_000
export const askEvery = 3000

const keyOf = ({ id, tabType }: ListedOrder) => `${tabType}/${id}`

/** Orders whose money the provider took, until the server knows of it. Whoever leaves the pay page before finds them in lists and details. */
const awaited = reactive(new Map<string, { isKnown: () => Promise<boolean>; until: number }>())

export const awaitPayment = (order: ListedOrder, isKnown: () => Promise<boolean>) => void awaited.set(keyOf(order), { isKnown, until: Date.now() + patience })

export const isAwaited = (order: ListedOrder): boolean => awaited.has(keyOf(order))

export const settlePayment = (order: ListedOrder) => void awaited.delete(keyOf(order))

/** Goes on asking the server for them while the page shows; `onKnown` runs when it has heard of one. */
export function useAwaitedPayments(onKnown: () => unknown) {
  const page = usePage()
  let timer: ReturnType<typeof setInterval> | undefined

  async function ask() {
    for (const [key, { isKnown, until }] of [...awaited]) {
      const known = await isKnown()
      if (!known && Date.now() < until) continue
      // Another page may have heard of it meanwhile
      if (awaited.delete(key)) onKnown()
    }
  }

  watch(
    () => page.shown.value && awaited.size > 0,
    (asking) => {
      clearInterval(timer)
      if (asking) timer = setInterval(ask, askEvery)
    },
    { immediate: true },
  )
  onScopeDispose(() => clearInterval(timer))
}
