import { shallowRef, watch } from 'vue'
import { getGuessLikeList } from '@/api/home'
import type { Guessed } from '@/api/types/home'
import type { Search } from './tabs'

/** What else of its kind a person may like: clinics (1) or doctors (2). Nothing while it is on its way. */
export function useGuesses<Kind extends keyof Guessed>(search: () => Search, type: Kind) {
  const guesses = shallowRef<readonly Guessed[Kind][]>()
  watch(
    search,
    async (asked) => {
      guesses.value = undefined
      const reply = await getGuessLikeList({ page: 1, limit: 50, type }).catch(() => undefined)
      if (asked === search()) guesses.value = reply?.data.data ?? []
    },
    { immediate: true },
  )
  return guesses
}
