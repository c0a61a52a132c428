import { get, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import type { World } from '../../world'

interface Counts {
  follow_num: number
  fans_num: number
  unpaid: number
  unused: number
  not_refund: number
  not_diary: number
}

type Counter = (world: World, userId: number) => Partial<Counts>

const counters: Counter[] = []

/** The domain that keeps the records counts them: it registers here when it is loaded. */
export const countForMyCentre = (counter: Counter) => void counters.push(counter)

export const myCentre: Endpoint[] = [
  get(
    '/my/index',
    signedIn(({ world, userId }) => {
      const account = accountOf(world, userId)
      if (!account) return refuse('账号不存在')
      const { id, name, avatar, type, mobile, video_status, is_partner, life_beauty_user } = account
      const counts: Counts = { follow_num: 0, fans_num: 0, unpaid: 0, unused: 0, not_refund: 0, not_diary: 0 }
      for (const counter of counters) Object.assign(counts, counter(world, userId))
      return ok({ id, name, avatar, type, mobile, video_status, is_partner, life_beauty_user, ...counts })
    }),
  ),
]
