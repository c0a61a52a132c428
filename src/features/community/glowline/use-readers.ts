import { shallowRef, watch } from 'vue'
import { articleLastuser } from '@/api/article'
import type { RecentUser } from '@/api/types/content'

const perCard = 5

/**
 * Hands the recent users out to cards, the next five to each card that has none yet; after the last one it begins again.
 * `cards` gives the keys of all cards, in their order.
 */
export function useReaders<Key>(cards: () => readonly Key[]) {
  const users = shallowRef<RecentUser[]>()
  const strips = shallowRef(new Map<Key, readonly RecentUser[]>())
  let asked: Promise<void> | undefined

  const load = () =>
    articleLastuser({ type: 2 }).then(
      ({ data }) => void (users.value = data.data ?? []),
      () => void (asked = undefined),
    )

  watch(
    [cards, users],
    ([keys, all]) => {
      const waiting = keys.filter((key) => !strips.value.has(key))
      if (!waiting.length) return
      if (!all) return void (asked ??= load())
      const next = new Map(strips.value)
      let pool: RecentUser[] = []
      for (const key of waiting) {
        if (!pool.length) pool = [...all]
        next.set(key, pool.splice(0, perCard))
      }
      strips.value = next
    },
    { immediate: true },
  )

  return (card: Key) => strips.value.get(card) ?? []
}
