import type { TaskCell } from '@/api/types/points'
import points from '../content/points.json' with { type: 'json' }
import type { World } from '../world'
import { hasNewUserGift } from './new-user-gift'

const pictures: Record<string, string> = { INVITE: 'invite', FRIEND_BUY: 'friend-buy', SONSUME: 'spend', NEW_REGISTERED: 'gift', DIARYS: 'diary' }

/** What members can always do for Dewbit, in the order in which the app shows it. */
export const growthTasks = (world: World, userId: number): (TaskCell & { type: { key: string } })[] =>
  points.tasks.growth.map(({ key, ...task }) => ({
    ...task,
    type: { key },
    img: `task/${pictures[key]}.png`,
    btn: key === 'NEW_REGISTERED' && hasNewUserGift(world, userId) ? '已领取' : task.btn,
    isShow: true,
  }))
