import { getCurrentScope, onScopeDispose, shallowReactive } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { isAccepted, noAnswer } from '../changes/answer'

/** The one record that a page is about: goods, an order, a clinic. */
export interface LoadedRecord<Data> {
  data: Data | undefined
  state: 'loading' | 'ready' | 'failed'
  /** Why there is nothing to show, in words. */
  failure: string
  /** Asks again. What is there stays in sight, also when that fails. */
  load: () => Promise<void>
}

/** Only the reply to the latest request counts. A record that is missing from an accepted reply counts as refused. */
export function useRecord<Data>(ask: () => Promise<HttpReply<Reply<Data>>>, { immediate = true } = {}): LoadedRecord<NonNullable<Data>> {
  let newest = 0

  const record = shallowReactive({
    data: undefined,
    state: 'loading',
    failure: '',
    load: async () => {
      const mine = ++newest
      record.state = 'loading'
      const reply = await ask().then(
        ({ data }) => data,
        () => undefined,
      )
      if (mine !== newest) return
      if (reply?.data && isAccepted(reply)) Object.assign(record, { data: reply.data, state: 'ready', failure: '' })
      else Object.assign(record, { state: 'failed', failure: (reply && reply.message) || noAnswer })
    },
  }) as LoadedRecord<NonNullable<Data>>

  // A closed page takes no more replies
  if (getCurrentScope()) onScopeDispose(() => newest++)
  if (immediate) void record.load()
  return record
}
