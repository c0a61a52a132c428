import { computed, ref } from 'vue'
import { saveGoodsFavorite } from '@/api/goods'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { noAnswer } from '@/shared/answer'
import { droppedFavorites } from '@/shared/dropped-favorites'

/**
 * The server only knows a toggle. Each tap shows at once and is sent when the one before it was answered,
 * so that what is shown and what is kept agree however fast somebody taps.
 */
export function useFavorite(goodsId: Id) {
  const kept = ref(false)
  const waiting = ref(0)
  const favorite = computed(() => (waiting.value % 2 ? !kept.value : kept.value))
  let queue = Promise.resolve()

  async function send() {
    try {
      const { data: reply } = await saveGoodsFavorite({ goods_id: goodsId })
      if (reply.status_code === 0) {
        kept.value = !kept.value
        droppedFavorites[kept.value ? 'delete' : 'add'](String(goodsId))
      }
      msg(reply.message)
    } catch {
      msg(noAnswer)
    }
    waiting.value--
  }

  function toggle() {
    waiting.value++
    queue = queue.then(send)
  }

  return { favorite, toggle, setKept: (is: boolean) => (kept.value = is) }
}
