import { onScopeDispose, ref, watch } from 'vue'
import { usePage } from '@/runtime/page'
import { seemsOverdue } from './order-state'

/**
 * The time, for the words of unpaid orders. The phone's clock may be wrong: when the hour of one seems over, `ask`
 * brings what the server says. `unpaid` gives when they were placed. The clock rests while the page is covered.
 */
export function useTimeToPay(unpaid: () => string[], ask: () => unknown) {
  const page = usePage()
  const now = ref(0)
  let waiting: string[] = []
  let timer: ReturnType<typeof setInterval> | undefined

  const stillWaiting = (orders: string[]) => {
    now.value = Date.now()
    return orders.filter((created_at) => !seemsOverdue(created_at, now.value))
  }

  function tick() {
    const before = waiting.length
    waiting = stillWaiting(waiting)
    if (waiting.length < before) void ask()
  }

  // The server has just said that those can be paid: they are not asked about again
  watch(unpaid, (orders) => (waiting = stillWaiting(orders)), { immediate: true })
  watch(
    page.shown,
    (shown) => {
      clearInterval(timer)
      if (!shown) return
      tick()
      timer = setInterval(tick, 1000)
    },
    { immediate: true },
  )
  onScopeDispose(() => clearInterval(timer))
  return now
}
