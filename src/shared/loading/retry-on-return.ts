import { onShow } from '@/runtime/page'
import type { LoadedRecord } from './use-record'

/** Parts that the page can do without say nothing when they can't be loaded, and are asked for again when somebody comes back. */
export function retryOnReturn(...parts: readonly LoadedRecord<unknown>[]) {
  onShow(() => {
    for (const part of parts) if (part.state === 'failed') void part.load()
  })
}
