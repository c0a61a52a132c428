import type { TaskCell } from '@/api/types/points'
import points from '../content/points.json' with { type: 'json' }
import type { World } from '../world'
import { hasNewUserGift } from './new-user-gift'

const icons: Record<string, string> = { INVITE: 'user-plus', FRIEND_BUY: 'people', SONSUME: 'hospital', NEW_REGISTERED: 'gift', DIARYS: 'diary' }

/** What members can always do for Dewbit, in the order in which the app shows it. */
export const growthTasks = (world: World, userId: number): (TaskCell & { type: { key: string } })[] =>
  points.tasks.growth.map(({ key, ...task }) => ({
    ...task,
    type: { key },
    img: `icon/${icons[key]}.png`,
    btn: key === 'NEW_REGISTERED' && hasNewUserGift(world, userId) ? '已领取' : task.btn,
    isShow: true,
  }))
