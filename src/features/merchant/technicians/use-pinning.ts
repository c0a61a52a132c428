import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { msg, withLoading } from '@/runtime/feedback'
import { outcomeOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'

interface Options {
  first: () => { id: Id } | undefined
  send: (id: Id) => Promise<HttpReply<Reply>>
  /** Loads the list in its new order. */
  renew: () => Promise<void>
}

/** Puts a row before all others of its list. */
export function usePinning({ first, send, renew }: Options) {
  return oneAtATime(async (id: Id) => {
    if (first()?.id === id) return msg('已经是第一个了')
    const isOnTop = () => renew().then(() => first()?.id === id)
    const { done, words } = await withLoading(() => outcomeOf(send(id), isOnTop))
    msg(done ? '已置顶' : words)
    if (done) await renew()
  })
}
