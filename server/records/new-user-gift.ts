import type { World } from '../world'
import { accountOf } from './accounts'
import { bookDewbit, dewbitEntriesOf } from './dewbit'
import { day } from './times'

/** What every new member can have once, from whichever page. */
const gift = { source: '新人礼包', integral: 388, days: 7 }

export const hasNewUserGift = (world: World, userId: number) => dewbitEntriesOf(world, userId).some(({ source }) => source === gift.source)

/** Answers why somebody can't have it; an empty text when it was booked. */
export function claimNewUserGift(world: World, userId: number): string {
  const age = world.now() - (accountOf(world, userId)?.created_at ?? 0)
  if (hasNewUserGift(world, userId)) return '您已经领取过新人礼包'
  if (age > gift.days * day) return `新人礼包只能在注册后${gift.days}天内领取`
  bookDewbit(world, userId, gift.integral, gift.source)
  return ''
}
