import { getCurrentScope, onScopeDispose, shallowReactive } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { isAccepted, noAnswer } from '../changes/answer'
import { askTwice, isTimeUp } from './ask-twice'
import { keepFresh } from './keep-fresh'

/** The one record that a page is about: goods, an order, a clinic. */
export interface LoadedRecord<Data> {
  data: Data | undefined
  /** "missing": the server says that there is none. Asking again brings nothing. */
  state: 'loading' | 'ready' | 'missing' | 'failed'
  /** Why there is nothing to show, in words. */
  failure: string
  /** Asks again. What is there stays in sight, also when that fails. */
  load: () => Promise<void>
}

export interface RecordOptions<Data = never> {
  /** What stands for the record where the server has none yet: a blank one for people to fill in, or one that says so. Without it, it counts as gone. */
  ifNone?: Data
  /** False: it waits for `load`. */
  immediate?: boolean
  /** Stays as it came, for a form that people fill in or what never changes. Only what could not be loaded is asked for again. */
  once?: boolean
}

export const notThere = '没有找到相关内容'

/**
 * Only the reply to the latest request counts. The record renews itself when its page shows again after another one lay
 * over it, or after long in the background, and when somebody else has logged in.
 */
export function useRecord<Data>(
  ask: () => Promise<HttpReply<Reply<Data>>>,
  { ifNone, immediate = true, once = false }: RecordOptions<NonNullable<Data>> = {},
): LoadedRecord<NonNullable<Data>> {
  let newest = 0

  const record = shallowReactive({
    data: undefined,
    state: 'loading',
    failure: '',
    load: async () => {
      const mine = ++newest
      onPage.begins()
      record.state = 'loading'
      let isLost = false
      const reply = await askTwice(ask, () => mine === newest).then(
        ({ data }) => data,
        (reason) => void (isLost = !isTimeUp(reason)),
      )
      if (mine !== newest) return
      const data = reply?.data ?? ifNone
      if (!reply || !isAccepted(reply)) Object.assign(record, { state: 'failed', failure: (reply && reply.message) || noAnswer })
      else Object.assign(record, data === undefined ? { data, state: 'missing', failure: notThere } : { data, state: 'ready', failure: '' })
      onPage.ends(isLost)
    },
  }) as LoadedRecord<NonNullable<Data>>

  const isWanted = () => newest > 0 || record.data !== undefined
  const onPage = keepFresh({
    renew: once ? undefined : () => isWanted() && record.load(),
    isFailed: () => record.state === 'failed',
    retry: record.load,
  })

  // A closed page takes no more replies
  if (getCurrentScope()) onScopeDispose(() => newest++)
  if (immediate) void record.load()
  return record
}
