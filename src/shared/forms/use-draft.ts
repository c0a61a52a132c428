import { reactive, watch } from 'vue'
import { onUnload, usePage } from '@/runtime/page'
import { useSession } from '@/store/session'

const drafts = new Map<string, object>()

/**
 * What a person types inside `MembersOnly`. When the session ends in the middle, the same person finds it again after
 * the login; somebody else begins anew. It goes with its page.
 */
export function useDraft<Draft extends object>(initial: () => Draft) {
  const page = usePage()
  const session = useSession()
  const draft = reactive(initial())
  const keyOf = (user: unknown) => JSON.stringify([user, page.path, page.query])
  let key = ''

  // The user may become known a moment after the session
  watch(
    () => session.userInfo.id,
    (user) => {
      if (user === undefined) return
      key = keyOf(user)
      Object.assign(draft, drafts.get(key))
      drafts.set(key, draft)
    },
    { immediate: true },
  )
  onUnload(() => drafts.delete(key))

  return draft
}
