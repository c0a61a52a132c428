import { ref } from 'vue'
import { onPageScroll } from '@/runtime/page'

/** Less than this is an unsteady finger. */
const decided = 24
/** While so little has passed there is no reason to hide anything. */
const top = 180

/** Whether the head of a page with a long list makes room: it goes while one scrolls down, and comes back with the first move up. */
export function useHidingHead() {
  const away = ref(false)
  let last = 0
  let turnedAt = 0
  let wasDown = false

  onPageScroll((now) => {
    const isDown = now > last
    if (isDown !== wasDown) turnedAt = last
    if (now < top) away.value = false
    else if (Math.abs(now - turnedAt) > decided) away.value = isDown
    wasDown = isDown
    last = now
  })
  return away
}
