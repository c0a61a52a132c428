import type { GroupGoods } from '@/api/types/campaign'
import campaigns from '../content/campaigns.json' with { type: 'json' }
import type { World } from '../world'
import { cents, yuan } from './money'
import { popularity, type Reader } from './reader'
import { seeded, without } from './table'
import { minute, secondsUntil } from './times'
import { treatments } from './treatments'

/** A treatment that gets cheaper for people who buy it together: a campaign of the platform or of one clinic. */
export type GroupBuy = Omit<(typeof campaigns.groupons)[number], 'status' | 'ends_in_minutes'> & {
  /** Milliseconds. */
  ends_at: number
}

/** The people who buy together. The first one opened the group. */
export interface Group {
  id: number
  groupon_id: number
  member_ids: number[]
  /** Until then it has to be complete. */
  ends_at: number
}

const endOf = (world: World, { ends_in_minutes }: { ends_in_minutes: number }) => world.startedAt + ends_in_minutes * minute

export const groupBuys = seeded(campaigns.groupons, (seed, world): GroupBuy => ({ ...without(seed, 'status', 'ends_in_minutes'), ends_at: endOf(world, seed) }))
export const groups = seeded(campaigns.groups, (seed, world): Group => ({ ...without(seed, 'ends_in_minutes'), ends_at: endOf(world, seed) }))

export const groupsOf = (world: World, groupBuy: GroupBuy): Group[] => groups(world).all.filter(({ groupon_id }) => groupon_id === groupBuy.id)

export const groupOfMember = (world: World, groupBuy: GroupBuy, userId: number): Group | undefined =>
  groupsOf(world, groupBuy).findLast(({ member_ids }) => member_ids.includes(userId))

/** 0 it can be joined, 1 it is complete, 2 it ran out of time. */
export function groupState(world: World, group: Group): 0 | 1 | 2 {
  const scope = groupBuys(world).find(group.groupon_id)?.scope ?? Infinity
  return group.member_ids.length >= scope ? 1 : runsStill(world, group) ? 0 : 2
}

/** Whether somebody is in a group that is open or complete. One that failed can be tried again. */
export function hasPlace(world: World, groupBuy: GroupBuy, userId: number): boolean {
  const group = groupOfMember(world, groupBuy, userId)
  return Boolean(group && groupState(world, group) !== 2)
}

/** Those of the platform that run, as its lists show them. */
export const openGroupBuys = (world: World): GroupBuy[] => groupBuys(world).all.filter((groupBuy) => groupBuy.type === 'platform' && runsStill(world, groupBuy))

export const runsStill = (world: World, { ends_at }: { ends_at: number }) => ends_at > world.now()

/** A group buy in any list. */
export function groupGoodsRow({ world, userId }: Pick<Reader, 'world' | 'userId'>, groupBuy: GroupBuy): GroupGoods {
  const { id, goods_id, goods_name, scope, groupon_price, sale_price, reserve_price } = groupBuy
  const runs = runsStill(world, groupBuy)
  const joined = groupsOf(world, groupBuy).reduce((sum, { member_ids }) => sum + member_ids.length, 0)
  const bought = hasPlace(world, groupBuy, userId)
  return {
    id,
    goods_name,
    goods_image: treatments(world).find(goods_id)?.gallery[0] ?? '',
    groupon_price,
    sale_price,
    reserve_price,
    hosp_price: yuan(cents(groupon_price) - cents(reserve_price)),
    scope,
    groupon_count: popularity(id, 400) + joined,
    status: Number(runs),
    expire_time: secondsUntil(world, groupBuy.ends_at),
    if_buy: Number(bought),
    btn_show: !runs ? '已结束' : bought ? '已参团' : '发起拼团',
  }
}

/** The same with everything that its own page shows. */
export function groupGoodsDetail(reader: Pick<Reader, 'world' | 'userId'>, groupBuy: GroupBuy): GroupGoods {
  const treatment = treatments(reader.world).find(groupBuy.goods_id)
  return {
    ...groupGoodsRow(reader, groupBuy),
    goods_gallery: treatment?.gallery ?? [],
    goods_video: treatment?.video ?? '',
    goods_video_img: treatment?.video_img ?? '',
    goods_desc: treatment?.desc ?? '',
  }
}
