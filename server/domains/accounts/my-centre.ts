import { get, signedIn } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { centreCounts } from '../../records/counters'

export const myCentre = [
  get(
    '/my/index',
    signedIn(({ world, userId }) => {
      const account = accountOf(world, userId)
      if (!account) return refuse('账号不存在')
      const { id, type, mobile, video_status, is_partner, life_beauty_user } = account
      return ok({ id, type, mobile, video_status, is_partner, life_beauty_user, ...centreCounts(world, userId) })
    }),
  ),
]
