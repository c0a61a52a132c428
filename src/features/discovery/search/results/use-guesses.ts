import { shallowRef, watch } from 'vue'
import { getGuessLikeList } from '@/api/home'
import type { Search } from './tabs'

/** What else of its kind a person may like: clinics (1) or doctors (2). Nothing while it is on its way. */
export function useGuesses<Row>(search: () => Search, type: 1 | 2) {
  const guesses = shallowRef<readonly Row[]>()
  watch(
    search,
    async (asked) => {
      guesses.value = undefined
      const reply = await getGuessLikeList<Row>({ page: 1, limit: 50, type }).catch(() => undefined)
      if (asked === search()) guesses.value = reply?.data.data ?? []
    },
    { immediate: true },
  )
  return guesses
}
