import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'

interface Options {
  first: () => { id: Id } | undefined
  send: (id: Id) => Promise<HttpReply<Reply>>
  /** Loads the list in its new order. */
  renew: () => Promise<void>
}

/** Puts a row before all others of its list. */
export function usePinning({ first, send, renew }: Options) {
  const { run: pin } = useChange({
    rule: 'overwrites',
    send,
    mask: '',
    done() {
      msg('已置顶')
      return renew()
    },
  })
  return (id: Id) => (first()?.id === id ? msg('已经是第一个了') : pin(id))
}
