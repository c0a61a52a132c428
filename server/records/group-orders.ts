import { doAt, type World } from '../world'
import { groupBuys, groups, groupState, hasPlace, runsStill, type Group, type GroupBuy } from './group-buys'
import { cents } from './money'
import { clinicOffers, type Offer } from './offers'
import { orderKind, refund, type Order } from './orders'
import { day, minute } from './times'

/** What a group's order has besides. The group is 0 until the payment opens one. */
interface GroupPurchase {
  groupon_id: number
  group_id: number
}

export type GroupOrder = Order & GroupPurchase

/** In which a group has to be complete, unless its campaign ends sooner. */
const timeToComplete = day

/** The orders of all group buys, the platform's and the clinics'. Whoever pays opens a group or joins one. */
export const groupOrders = orderKind<GroupPurchase>({
  name: 'group',

  paid(world, order) {
    const groupBuy = groupBuys(world).find(order.groupon_id)
    const closed = groupBuy ? closedTo(world, groupBuy, order.group_id, order.user_id) : '该拼团不存在'
    if (!groupBuy || closed) return closed
    const group = groups(world).find(order.group_id) ?? openGroup(world, groupBuy)
    order.group_id = group.id
    group.member_ids.push(order.user_id)
    doAt(world, group.ends_at, () => giveBackUnlessComplete(world, group))
    return ''
  },

  dropped(world, order) {
    // An attempt that was never paid holds no place: the same person may have got in with another one
    if (!order.taken_at) return
    const group = groups(world).find(order.group_id)
    if (group && groupState(world, group) === 0) group.member_ids = group.member_ids.filter((id) => id !== order.user_id)
  },

  seeds: (world) =>
    purchases.flatMap(({ groupon_id, hours_ago, failed, ...seed }) => {
      const groupBuy = groupBuys(world).find(groupon_id)
      const offer = groupBuy && groupOffer(world, groupBuy)
      if (!offer) return []
      const created_at = world.startedAt - hours_ago * 60 * minute
      const made_at = created_at + timeToComplete
      return {
        ...seed,
        groupon_id,
        offer,
        phone: '13800138001',
        created_at,
        taken_at: created_at + minute,
        ...(failed && { refund: { asked_at: made_at, made_at, reason: incomplete } }),
      }
    }),
})

/** Pages that were opened from somebody's order name the group buy by the order's number. */
export const groupBuyBehind = (world: World, id: number): GroupBuy | undefined =>
  groupBuys(world).find(id) ?? groupBuys(world).find(groupOrders.all(world).find((order) => order.id === id)?.groupon_id ?? 0)

/** Why somebody can't open a group, or join this one; empty when nothing is in the way. */
export function closedTo(world: World, groupBuy: GroupBuy, groupId: number, userId: number): string {
  if (!runsStill(world, groupBuy)) return '拼团活动已结束'
  if (hasPlace(world, groupBuy, userId)) return '您已参加该拼团'
  if (!groupId) return ''
  const group = groups(world).find(groupId)
  if (group?.groupon_id !== groupBuy.id) return '该拼团不存在'
  return ['', '该团已满员', '该团已结束'][groupState(world, group)] ?? ''
}

/** What an order of a group buy buys; nothing when the treatment is gone. */
export function groupOffer(world: World, { goods_id, sku_id, goods_name, groupon_price, reserve_price }: GroupBuy): Offer | undefined {
  const offer = clinicOffers(world, goods_id).find((one) => one.sku_id === sku_id)
  return offer && { ...offer, name: goods_name, price: cents(groupon_price), deposit: cents(reserve_price) }
}

const openGroup = (world: World, groupBuy: GroupBuy): Group =>
  groups(world).add({ groupon_id: groupBuy.id, member_ids: [], ends_at: Math.min(groupBuy.ends_at, world.now() + timeToComplete) })

const incomplete = '拼团人数不足'

function giveBackUnlessComplete(world: World, group: Group) {
  if (groupState(world, group) === 1) return
  for (const order of groupOrders.all(world)) if (order.group_id === group.id && order.taken_at && !order.refund) refund(world, order, incomplete)
}

/** One in each state for the first member, and one of somebody else. */
const purchases = [
  { id: 6001, user_id: 1, groupon_id: 401, group_id: 5019, hours_ago: 30, failed: false },
  { id: 6002, user_id: 12, groupon_id: 403, group_id: 5020, hours_ago: 40, failed: false },
  { id: 6003, user_id: 1, groupon_id: 402, group_id: 5021, hours_ago: 60, failed: false },
  { id: 6004, user_id: 1, groupon_id: 205, group_id: 5022, hours_ago: 5, failed: false },
  { id: 6005, user_id: 1, groupon_id: 409, group_id: 5023, hours_ago: 107, failed: true },
  { id: 6006, user_id: 1, groupon_id: 206, group_id: 5024, hours_ago: 4, failed: false },
  { id: 6007, user_id: 1, groupon_id: 407, group_id: 5025, hours_ago: 3, failed: false },
]
