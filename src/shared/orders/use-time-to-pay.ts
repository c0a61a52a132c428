import { onScopeDispose, ref, watch } from 'vue'
import { serverTime } from '@/api/server-time'
import { usePage } from '@/runtime/page'
import { seemsOverdue } from './order-state'

/**
 * The time, for the words of unpaid orders. When the hour of one is over, `ask` brings what the server says of it.
 * `unpaid` gives when they were placed. The clock rests while the page is covered.
 */
export function useTimeToPay(unpaid: () => string[], ask: () => unknown) {
  const page = usePage()
  const now = ref(0)
  let waiting: string[] = []
  let timer: ReturnType<typeof setInterval> | undefined

  const stillWaiting = (orders: string[]) => {
    now.value = serverTime()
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
