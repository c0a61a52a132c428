import { watch } from 'vue'
import { getSearchList } from '@/api/home'
import type { Sends } from '@/api/contract'
import { cityInUse } from '@/api/request'
import type { Id } from '@/api/types/common'
import { usePage } from '@/runtime/page'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'
import type { Search } from './tabs'

/** Starts a tab anew with each search. Nothing of an earlier one is left, nor the place in its list. */
export function useFreshStart(search: () => Search, restart: () => unknown) {
  const page = usePage()
  const start = () => {
    page.scrollTo(0, 'instant')
    void restart()
  }
  watch(search, start, { immediate: true })
  return start
}

/** What one tab finds. `fields` are its part of the query; `start` is for when they have changed. */
export function useFound<Body extends PagedReply>(search: () => Search, fields: () => Omit<Sends<'POST /search'>, 'keyword'>) {
  let city: Id | undefined
  const list = usePagedList(
    (page) => {
      // Without a choice of the person's own, all pages keep to the city of the first one
      city ??= cityInUse()
      return getSearchList<Body>({ city_id: city, ...fields(), limit: 10, keyword: search().word, page })
    },
    { immediate: false },
  )
  return { list, start: useFreshStart(search, list.restart) }
}
