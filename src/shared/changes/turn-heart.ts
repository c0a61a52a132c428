import { shallowReactive } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { LikeState } from '@/api/types/common'
import { isAccepted } from './answer'
import { toggleTo } from './toggle-to'
import { useChange } from './use-change'

interface Ways {
  /** Likes it, or takes the like back. */
  send: () => Promise<HttpReply<Reply<LikeState>>>
  /** How the server has it, for a like whose answer got lost. */
  look: () => Promise<LikeState | null | undefined>
}

const turning = shallowReactive(new Set<string>())

/** Hearts answer to a tap at once: until the server has said how it stands, they are drawn the other way around. */
export const isTurning = (key: string) => turning.has(key)

export const isOn = ({ isLike }: Pick<LikeState, 'isLike'>): boolean => Number(isLike) === 1

/**
 * Turns the heart of `key`, which was `liked` or not. Gives how the server has it then; nothing where nobody knows, or
 * where it was turning already. What could not be done is told here.
 */
export async function turnHeart(key: string, liked: boolean, { send, look }: Ways): Promise<LikeState | undefined> {
  if (isTurning(key)) return undefined
  turning.add(key)
  let state: LikeState | null | undefined
  await useChange({
    rule: 'asks',
    send: () => toggleTo(send, ({ data }) => !!data && isOn(data) === liked),
    accepts: (reply) => isAccepted(reply) && !!reply.data,
    async isDone() {
      state = await look()
      return !!state && isOn(state) !== liked
    },
    done: ({ reply }) => void (state = reply?.data ?? state),
  }).run()
  turning.delete(key)
  return state ?? undefined
}
