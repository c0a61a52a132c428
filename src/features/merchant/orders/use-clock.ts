import { onScopeDispose, ref } from 'vue'

/** The time, for everything that counts down beside each other. It stops with who asked for it. */
export function useClock() {
  const now = ref(Date.now())
  const timer = setInterval(() => (now.value = Date.now()), 1000)
  onScopeDispose(() => clearInterval(timer))
  return now
}
