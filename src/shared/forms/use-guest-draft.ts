import { reactive, watch } from 'vue'
import { useSession } from '@/store/session'

/** What somebody types where nobody has to log in. A guest who logs in keeps it; it is not for the next person who does so here. */
export function useGuestDraft<Draft extends object>(initial: () => Draft) {
  const session = useSession()
  const draft = reactive(initial())
  let typist = session.userInfo.id
  watch(
    () => session.userInfo.id,
    (user) => {
      if (user === undefined) return
      if (typist !== undefined && user !== typist) Object.assign(draft, initial())
      typist = user
    },
  )
  return draft
}
