import { reactive, watch, type Reactive } from 'vue'
import type { Id } from '@/api/types/common'
import { useMemory } from '@/runtime/memory'
import { useSession } from '@/store/session'
import { noteDraft, wasSent } from './sent-drafts'
import { withoutSecrets } from './secrets'

/**
 * What a person types. The same person finds it again after a reload or a lost session; a guest who logs in keeps it,
 * and the next person begins anew. It goes with its page, and is not kept once `useChange` has sent it. Passwords,
 * codes, and numbers of cards are `secrets`: they never reach the browser's storage, and have to be typed again.
 */
export function useDraft<Draft extends object>(initial: () => Draft, secrets: readonly (keyof Draft & string)[] = []): Reactive<Draft> {
  const memory = useMemory()
  const session = useSession()
  const draft = reactive(initial())
  noteDraft(draft)

  const fields = Object.keys(draft).join()
  const keyOf = (user?: Id) => `draft ${fields} ${user ?? ''}`
  const isTheirs = (user?: Id) => session.userInfo.id === undefined || session.userInfo.id === user
  const remember = (value: object, user?: Id) =>
    (memory[keyOf(user)] = { value, toJSON: () => (isTheirs(user) && !wasSent(draft) ? { value: withoutSecrets(value, secrets) } : undefined) })

  let owner: Id | undefined
  function belongTo(user?: Id) {
    if (owner === undefined) delete memory[keyOf()]
    else {
      remember({ ...draft }, owner)
      Object.assign(draft, initial())
    }
    owner = user
    Object.assign(draft, memory[keyOf(user)]?.value)
    remember(draft, user)
  }

  Object.assign(draft, memory[keyOf()]?.value)
  remember(draft)
  // The user may become known a moment after the session
  watch(
    () => session.userInfo.id,
    (user) => user !== undefined && user !== owner && belongTo(user),
    { immediate: true },
  )

  return draft
}
