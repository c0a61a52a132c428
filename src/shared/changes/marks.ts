import { onScopeDispose } from 'vue'
import type { Id, LikeState } from '@/api/types/common'

/** How a like or a follow stands since this person's latest tap. */
export type Mark =
  | { of: 'post' | 'diary' | 'question'; id: Id; like_id?: Id | null; like_num?: number }
  | { of: 'author'; type: number; id: Id; followed: 0 | 1 }
  | { of: 'evaluation'; id: Id; state: LikeState }

const listeners = new Set<(mark: Mark) => void>()

export const tellMark = (mark: Mark) => listeners.forEach((listener) => listener(mark))

/** For lists that stay alive while the same things are liked and followed elsewhere. */
export function onMark(listener: (mark: Mark) => void) {
  listeners.add(listener)
  onScopeDispose(() => listeners.delete(listener))
}
