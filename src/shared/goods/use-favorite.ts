import { computed, ref } from 'vue'
import { saveGoodsFavorite } from '@/api/goods'
import { goodsfavorite } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { noAnswer } from '@/shared/answer'
import { droppedFavorites } from '@/shared/dropped-favorites'

interface Toggled {
  accepted: boolean
  /** How it stands now, where the server says so. */
  kept?: boolean
  message?: string
}

/** A clinic's treatments and the services of local shops may have the same ids: each kind has its own endpoint. */
const toggles = {
  医美: async (id: Id): Promise<Toggled> => {
    const { data: reply } = await saveGoodsFavorite({ goods_id: id })
    return { accepted: reply.status_code === 0, message: reply.message }
  },
  生美: async (id: Id): Promise<Toggled> => {
    const { data: reply } = await goodsfavorite({ id })
    if (reply.code !== 0) return { accepted: false, message: reply.message }
    const kept = !!reply.data?.isfavorite
    return { accepted: true, kept, message: kept ? '收藏成功' : '取消收藏成功' }
  },
}

/**
 * The server only knows a toggle. Each tap shows at once and is sent when the one before it was answered,
 * so that what is shown and what is kept agree however fast somebody taps.
 */
export function useFavorite(id: Id, kind: keyof typeof toggles = '医美') {
  const kept = ref(false)
  const waiting = ref(0)
  const favorite = computed(() => (waiting.value % 2 ? !kept.value : kept.value))
  let queue = Promise.resolve()

  async function send() {
    try {
      const reply = await toggles[kind](id)
      if (reply.accepted) {
        kept.value = reply.kept ?? !kept.value
        droppedFavorites[kept.value ? 'delete' : 'add'](`${kind} ${id}`)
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
