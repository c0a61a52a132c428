import { watch } from 'vue'
import { articlelist, homepageInform } from '@/api/diary'
import type { Choice, Id } from '@/api/types/common'
import { useRecord } from '@/shared/loading/use-record'
import { useSession } from '@/store/session'

/** A member and the kinds of posts that their page shows. The member is asked for with every show, the kinds once. */
export function useMember(user_id: Id) {
  let tabs: Choice[] | undefined

  const record = useRecord(async () => {
    const [home, kinds] = await Promise.all([homepageInform({ user_id }), tabs ? undefined : articlelist({ user_id, prepare: 1 })])
    if (kinds) {
      const { code, message, data: answer } = kinds.data
      // This endpoint may refuse inside its answer
      const refusal = code || answer?.code
      if (refusal) return { ...kinds, data: { code: refusal, message } }
      tabs = answer?.type ?? []
    }
    const { data: member, ...reply } = home.data
    return { ...home, data: { ...reply, data: member && { home: member, tabs: tabs ?? [] } } }
  })

  // What one's own page offers is not for the next person on this phone
  const session = useSession()
  watch(
    () => session.userInfo.id,
    () => {
      record.data = undefined
      void record.load()
    },
  )
  return record
}
