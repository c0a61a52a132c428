import { joinstorelist } from '@/api/local-shop'
import type { Named } from '@/api/types/common'
import { useKept } from '@/runtime/memory'
import { whereabouts } from '@/shared/location/record'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** The listed shops that nobody runs yet, the nearest first, and the one that somebody says is theirs. */
export function useClaimableShops() {
  const keyword = useKept('words', '')
  const chosen = useKept<Named | undefined>('chosen', undefined)

  const list = usePagedList((page) => joinstorelist({ page, limit: 20, ...whereabouts(), ...(keyword.value && { search: keyword.value }) }))

  return {
    list,
    chosen,
    keyword,
    /** What was looked for most likely is the first one found. */
    async search(text: string) {
      keyword.value = text
      chosen.value = undefined
      await list.restart()
      if (keyword.value === text) chosen.value ??= list.rows[0]
    },
  }
}
export type ClaimableShops = ReturnType<typeof useClaimableShops>
