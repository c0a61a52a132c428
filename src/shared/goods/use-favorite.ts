import { computed, ref } from 'vue'
import { getGoodsInfo, saveGoodsFavorite } from '@/api/goods'
import { goodsfavorite, lifebeautyGooddetail } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import type { LoadedRecord } from '@/shared/loading/use-record'

interface Toggled {
  accepted: boolean
  /** How it stands now, where the server says so. */
  kept?: boolean
  message?: string
}

interface Kind {
  toggle: (id: Id) => Promise<Toggled>
  /** How it stands, for a toggle whose answer got lost. */
  look: (id: Id) => Promise<unknown>
}

const told = (kept: boolean) => (kept ? '收藏成功' : '取消收藏成功')

/** A clinic's treatments and the services of local shops may have the same ids: each kind has its own endpoints. */
const kinds = {
  医美: {
    toggle: async (id) => {
      const { data: reply } = await saveGoodsFavorite({ goods_id: id })
      return { accepted: reply.status_code === 0, message: reply.message }
    },
    look: async (id) => (await getGoodsInfo({ goods_id: id })).data.data?.favorite,
  },
  生美: {
    toggle: async (id) => {
      const { data: reply } = await goodsfavorite({ id })
      const kept = !!reply.data?.isfavorite
      return reply.code === 0 ? { accepted: true, kept, message: told(kept) } : { accepted: false, message: reply.message }
    },
    look: async (id) => (await lifebeautyGooddetail({ id })).data.data?.isfavorite,
  },
} satisfies Record<string, Kind>

/**
 * The server only knows a toggle. Each tap shows at once and is sent when the one before it was answered,
 * so that what is shown and what is kept agree however fast somebody taps. `record` is the page's, which tells
 * by `setKept` how it stands: one that was on its way during a tap may be older than it, and is asked for again.
 */
export function useFavorite(id: Id, kind: keyof typeof kinds = '医美', record?: Pick<LoadedRecord<unknown>, 'state' | 'load'>) {
  const kept = ref(false)
  const waiting = ref(0)
  const favorite = computed(() => (waiting.value % 2 ? !kept.value : kept.value))
  let queue = Promise.resolve()
  let isOutdated = false

  function settle(now: boolean, message?: string) {
    kept.value = now
    msg(message)
  }

  async function send() {
    try {
      const reply: Toggled = await kinds[kind].toggle(id)
      if (reply.accepted) settle(reply.kept ?? !kept.value, reply.message)
      else msg(reply.message)
    } catch {
      // It may have counted all the same
      const seen = await kinds[kind].look(id).catch(() => undefined)
      if (seen === undefined || !!seen === kept.value) msg(noAnswer)
      else settle(!!seen, told(!!seen))
    }
    waiting.value--
    if (waiting.value || !(isOutdated || record?.state === 'loading')) return
    isOutdated = false
    void record?.load()
  }

  function setKept(is: boolean) {
    if (waiting.value) isOutdated = true
    else kept.value = is
  }

  function toggle() {
    waiting.value++
    queue = queue.then(send)
  }

  return { favorite, toggle, setKept }
}
