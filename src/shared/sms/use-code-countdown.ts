import { computed, onScopeDispose, ref, type Ref } from 'vue'

const tick = 1000
const from = 60

/**
 * Lets a person ask for one SMS code a minute. The countdown belongs to the number that got the code:
 * with another number typed, a new code may be asked for at once. The seconds show after a `pause`.
 */
export function useCodeCountdown(mobile: Readonly<Ref<string>>, { pause = 2000 } = {}) {
  /** The number that the last code went to; empty before the first. */
  const sentTo = ref('')
  const wait_timer = ref<number | null>(null)
  const asking = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined

  const isNewNumber = computed(() => mobile.value !== sentTo.value)
  const counting = ref(false)
  /** The button shows instead of the seconds. */
  const changeCode = computed(() => wait_timer.value === null || isNewNumber.value)
  const isDouble = computed(() => !asking.value && (!counting.value || isNewNumber.value))

  /** Also for a code that is used up: nobody has to wait for the next one. */
  function stop() {
    clearTimeout(timer)
    wait_timer.value = null
    counting.value = false
  }

  /** By the clock: while people read the message with the code, the app gets no ticks. */
  function count(since: number) {
    const passed = Math.max(Date.now() - since, 0)
    const seconds = from - Math.floor(passed / tick)
    if (seconds < 0) return stop()
    wait_timer.value = seconds
    timer = setTimeout(count, tick - (passed % tick), since)
  }

  /** `send` answers whether the code is on its way. */
  async function ask(send: (mobile: string) => Promise<boolean>) {
    if (!isDouble.value) return
    asking.value = true
    const asked = mobile.value
    try {
      if (!(await send(asked))) return
      stop()
      sentTo.value = asked
      counting.value = true
      if (pause) timer = setTimeout(count, pause, Date.now() + pause)
      else count(Date.now())
    } finally {
      asking.value = false
    }
  }

  onScopeDispose(stop)

  return { sentTo, wait_timer, changeCode, isDouble, ask, endWait: stop }
}

export type CodeCountdown = ReturnType<typeof useCodeCountdown>
