import { onScopeDispose, ref } from 'vue'

/** True while the phone's keyboard takes room from the page. Who types on real keys keeps all of it. */
export function useTyping() {
  const screen = window.visualViewport ?? window
  const height = () => window.visualViewport?.height ?? window.innerHeight
  const whole = height()
  const isTyping = ref(false)
  // Less than that is the browser's own bar
  const measure = () => (isTyping.value = whole - height() > 100)
  screen.addEventListener('resize', measure)
  onScopeDispose(() => screen.removeEventListener('resize', measure))
  return isTyping
}
