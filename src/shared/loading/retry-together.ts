import { watch } from 'vue'
import type { PagedList } from './use-paged-list'
import type { LoadedRecord } from './use-record'

interface Part extends Pick<LoadedRecord<unknown>, 'data' | 'load'> {
  state?: LoadedRecord<unknown>['state']
}

/**
 * What stands around a page's list or record has no button of its own to try again. Whoever has the list tried again
 * means the whole page; and once the list has come, the server answers, and what failed is asked for one more time.
 */
export function retryTogether(main: { state: LoadedRecord<unknown>['state'] | PagedList<unknown>['state'] }, parts: readonly Part[]) {
  const tried = new Set<Part>()
  watch(
    () => [main.state, ...parts.map(({ state }) => state)],
    ([now], [before]) => {
      if (now !== before) tried.clear()
      const isAgain = before === 'failed' && now === 'loading'
      const isThere = now !== 'failed' && now !== 'loading'
      for (const part of parts) {
        if (part.data || !(isAgain || (isThere && part.state === 'failed' && !tried.has(part)))) continue
        tried.add(part)
        void part.load()
      }
    },
  )
}
