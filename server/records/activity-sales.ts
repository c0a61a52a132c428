import campaigns from '../content/campaigns.json' with { type: 'json' }
import type { World } from '../world'
import { treatmentOrders } from './goods-orders'
import { isPaid } from './orders'
import { seeded, without } from './table'
import { minute } from './times'

/** Treatments that a campaign shows under one title. People buy them as any other treatment. */
export type ActivitySale = Omit<(typeof campaigns.activities)[number], 'started_minutes_ago' | 'ends_in_minutes'> & {
  /** Milliseconds. */
  starts_at: number
  ends_at: number
}

type ActivityGoods = ActivitySale['goods'][number]

export const activitySales = seeded(campaigns.activities, (seed, world): ActivitySale => ({
  ...without(seed, 'started_minutes_ago', 'ends_in_minutes'),
  starts_at: world.startedAt - seed.started_minutes_ago * minute,
  ends_at: world.startedAt + seed.ends_in_minutes * minute,
}))

/** The pieces that are left, and whether this member has bought one since the sale began. */
export function stockOf(world: World, { starts_at }: ActivitySale, { goods_id, stock, remain_num }: ActivityGoods, userId: number) {
  const sold = treatmentOrders
    .all(world)
    .filter((order) => order.offer.goods_id === goods_id && order.created_at >= starts_at && isPaid(world, order) && !order.refund)
  // What was sold before the world began is not in stock any more
  const left = Math.max(remain_num - sold.filter(({ created_at }) => created_at >= world.startedAt).length, 0)
  return { stock, left, bought: sold.some(({ user_id }) => user_id === userId) }
}
