import { watch } from 'vue'
import { getSearchList } from '@/api/home'
import type { CallData } from '@/api/request'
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
export function useFound<Body extends PagedReply>(search: () => Search, fields: () => CallData) {
  let city: unknown
  const list = usePagedList(
    (page) => {
      const query: CallData = { city_id: city, ...fields(), limit: 10, keyword: search().word, page }
      const reply = getSearchList<Body>(query)
      // Sent with every query; without a choice of the person's own, all pages keep to the city of the first one
      city = query.city_id
      return reply
    },
    { immediate: false },
  )
  return { list, start: useFreshStart(search, list.restart) }
}
