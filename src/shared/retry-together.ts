import { watch } from 'vue'
import type { PagedList } from '@/shared/use-paged-list'
import type { LoadedRecord } from '@/shared/use-record'

/** Whoever has a list tried again means the whole page: what else failed to come is asked for as well. */
export function retryTogether(list: Pick<PagedList<unknown>, 'state'>, records: readonly Pick<LoadedRecord<unknown>, 'data' | 'load'>[]) {
  watch(
    () => list.state,
    (now, before) => {
      if (before === 'failed' && now === 'loading') for (const record of records) if (!record.data) void record.load()
    },
  )
}
