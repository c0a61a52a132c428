import campaigns from '../../content/campaigns.json' with { type: 'json' }
import { post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { bookDewbit, dewbitEntriesOf } from '../../records/dewbit'
import { day } from '../../records/times'
import type { World } from '../../world'

const gift = { source: '新人礼包', integral: 388, days: 7 }

const pictures: Record<string, string> = { INVITE: 'invite', FRIEND_BUY: 'friend-buy', SONSUME: 'spend', NEW_REGISTERED: 'gift', DIARYS: 'diary' }

const hasGift = (world: World, userId: number) => dewbitEntriesOf(world, userId).some(({ source }) => source === gift.source)

export const diaryTasks: Endpoint[] = [
  post(
    '/diary/diary_release_succ',
    signedIn(({ world, userId }) =>
      ok({
        task: campaigns.tasks.growth.map(({ key, ...task }) => ({
          ...task,
          type: { key },
          img: `task/${pictures[key]}.png`,
          btn: key === 'NEW_REGISTERED' && hasGift(world, userId) ? '已领取' : task.btn,
          isShow: true,
        })),
      }),
    ),
  ),

  /** The new-user gift. `status_code` only says that the question was understood. */
  post(
    '/mall/getintegral',
    signedIn(({ world, userId }) => {
      const refuse = (desc: string) => ({ ...ok({ desc }), code: 1 })
      const age = world.now() - (accountOf(world, userId)?.created_at ?? 0)
      if (hasGift(world, userId)) return refuse('您已经领取过新人礼包')
      if (age > gift.days * day) return refuse(`新人礼包只能在注册后${gift.days}天内领取`)
      bookDewbit(world, userId, gift.integral, gift.source)
      return ok({ desc: '' })
    }),
  ),
]
