import { computed, onScopeDispose, ref, type Ref } from 'vue'
import { useMemory } from '@/runtime/memory'

const tick = 1000
const from = 60

interface SentCode {
  to: string
  /** When the countdown began. */
  at: number
  key: string
}

/**
 * Lets a person ask for one SMS code a minute. The countdown belongs to the number that got the code:
 * with another number typed, a new code may be asked for at once. The seconds show after a `pause`.
 * Phones load the page anew while people read the SMS: its code is still good then, and goes on counting.
 */
export function useCodeCountdown(mobile: Readonly<Ref<string>>, { pause = 2000 } = {}) {
  const memory = useMemory()
  const known = memory['sent code']?.value as SentCode | undefined
  /** The number that the last code went to; empty before the first. */
  const sentTo = ref(known?.to ?? '')
  /** By which some endpoints know the code. It opens nothing without the code itself. */
  const cache_key = ref(known?.key ?? '')
  let begun = known?.at ?? 0
  memory['sent code'] = {
    get value(): SentCode {
      return { to: sentTo.value, at: begun, key: cache_key.value }
    },
  }

  const wait_timer = ref<number | null>(null)
  const asking = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined

  const isNewNumber = computed(() => mobile.value !== sentTo.value)
  const counting = ref(false)
  /** The button shows instead of the seconds. */
  const changeCode = computed(() => wait_timer.value === null || isNewNumber.value)
  const isDouble = computed(() => !asking.value && (!counting.value || isNewNumber.value))

  /** Also for a code that may be used up: nobody has to wait for the next one. */
  function endWait() {
    clearTimeout(timer)
    begun = 0
    wait_timer.value = null
    counting.value = false
  }

  /** For a page that stays when its code was used. */
  function forget() {
    endWait()
    sentTo.value = cache_key.value = ''
  }

  /** By the clock: while people read the message with the code, the app gets no ticks. */
  function count(since: number) {
    const passed = Math.max(Date.now() - since, 0)
    const seconds = from - Math.floor(passed / tick)
    if (seconds < 0) return endWait()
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
      endWait()
      sentTo.value = asked
      counting.value = true
      begun = Date.now() + pause
      if (pause) timer = setTimeout(count, pause, begun)
      else count(begun)
    } finally {
      asking.value = false
    }
  }

  if (begun) {
    counting.value = true
    count(begun)
  }
  onScopeDispose(() => clearTimeout(timer))

  return { sentTo, cache_key, wait_timer, changeCode, isDouble, ask, endWait, forget }
}

export type CodeCountdown = ReturnType<typeof useCodeCountdown>
