import { watch } from 'vue'
import { useSession } from '@/store/session'

/** What one person typed is not for the next one who logs in here. A guest who logs in keeps it. */
export function forOnePerson(forget: () => void) {
  const session = useSession()
  let typist = session.userInfo.id
  watch(
    () => session.userInfo.id,
    (user) => {
      if (user === undefined) return
      if (typist !== undefined && user !== typist) forget()
      typist = user
    },
  )
}
