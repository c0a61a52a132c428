import { nextTick, ref, watch, type Ref } from 'vue'
import type { ChatMessage } from '@/api/types/message'

/** So near to the end counts as being there. */
const near = 48

/**
 * Whoever reads the end of a list sees what is added there; whoever reads further up stays where they are and is told.
 * The area scrolls from its end: there it stands at 0, further up below that.
 */
export function useRestingView(area: Ref<HTMLElement | null>, list: Ref<HTMLElement | null>, messages: () => readonly ChatMessage[]) {
  const hasNews = ref(false)
  const isAtEnd = () => !area.value || area.value.scrollTop > -near

  function toEnd() {
    area.value?.scrollTo({ top: 0, behavior: 'smooth' })
  }

  const look = () => void (isAtEnd() && (hasNews.value = false))

  const roomBelow = (element: HTMLElement) => list.value!.offsetHeight - element.offsetTop

  watch(
    () => messages().at(-1),
    async (newest) => {
      const last = list.value?.lastElementChild as HTMLElement | null | undefined
      if (!last || !area.value || isAtEnd()) return
      const before = roomBelow(last)
      await nextTick()
      if (!last.isConnected || newest?.is_send === 2) return void (area.value.scrollTop = 0)
      const added = roomBelow(last) - before
      area.value.scrollTop -= added
      hasNews.value ||= added > 0
    },
  )

  return { hasNews, toEnd, look }
}
