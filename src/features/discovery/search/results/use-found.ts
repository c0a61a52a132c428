import { watch } from 'vue'
import { getSearchList } from '@/api/home'
import type { Sends } from '@/api/contract'
import type { Found } from '@/api/types/home'
import { usePage } from '@/runtime/page'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { currentCity } from '@/shared/location/record'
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

/** What one tab finds in the app's city, unless `fields`, its part of the query, name another. `start` is for when they have changed. */
export function useFound<Kind extends Exclude<keyof Found, 0>>(search: () => Search, fields: () => Omit<Sends<'POST /search'>, 'keyword'> & { type: Kind }) {
  const city_id = currentCity().code
  const list = usePagedList((page) => getSearchList({ city_id, ...fields(), limit: 10, keyword: search().word, page }), { immediate: false })
  return { list, start: useFreshStart(search, list.restart) }
}
