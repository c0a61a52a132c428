import { watch } from 'vue'
import type { PagedList } from './use-paged-list'
import type { LoadedRecord } from './use-record'

/** Whoever has a page's list or record tried again means the whole page: what else failed to come is asked for as well. */
export function retryTogether(
  main: { state: LoadedRecord<unknown>['state'] | PagedList<unknown>['state'] },
  records: readonly Pick<LoadedRecord<unknown>, 'data' | 'load'>[],
) {
  watch(
    () => main.state,
    (now, before) => {
      if (before === 'failed' && now === 'loading') for (const record of records) if (!record.data) void record.load()
    },
  )
}
