import { watch } from 'vue'
import type { LoadedRecord } from '@/shared/loading/use-record'
import type { PagedList } from '@/shared/loading/use-paged-list'

/** What stands around a list and could not be had is asked for once more whenever the list shows that the server answers. */
export function retryWith(list: Pick<PagedList<unknown>, 'state'>, record: Pick<LoadedRecord<unknown>, 'state' | 'load'>) {
  let tried = false
  watch(
    () => [list.state, record.state] as const,
    ([state, missing], [former]) => {
      if (state !== former) tried = false
      if (tried || missing !== 'failed' || (state !== 'more' && state !== 'end')) return
      tried = true
      void record.load()
    },
  )
}
