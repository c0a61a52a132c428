import type { World } from '../world'

/** Numbers that one page shows and other domains know: whoever keeps the records registers a counter when it is loaded. */

interface MyCentre {
  follow_num: number
  fans_num: number
  unpaid: number
  unused: number
  not_refund: number
  not_diary: number
}

type Counter<Counted> = (world: World, userId: number) => Counted

const centreCounters: Counter<Partial<MyCentre>>[] = []
const unreadCounters: Counter<number>[] = []

/** The user centre's figures. */
export const countForMyCentre = (counter: Counter<Partial<MyCentre>>) => void centreCounters.push(counter)

/** Unread messages, for the badges. */
export const countUnread = (counter: Counter<number>) => void unreadCounters.push(counter)

export const centreCounts = (world: World, userId: number): MyCentre =>
  Object.assign({ follow_num: 0, fans_num: 0, unpaid: 0, unused: 0, not_refund: 0, not_diary: 0 }, ...centreCounters.map((count) => count(world, userId)))

export const unreadCount = (world: World, userId: number): number => unreadCounters.reduce((sum, count) => sum + count(world, userId), 0)
