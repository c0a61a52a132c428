/*
 * Serves the platform's group buys: the list, the detail page, the invitation, the member's view
 * of a group and the member's purchases. Numbers from the app are resolved by groupBuyBehind, and
 * the group is then found through membership or through an order. The pages about a group share
 * aroundGroup, which adds the rules and other open campaigns. The purchases also include those
 * made at clinics, marked by gr_type.
 */
import type { CampaignPurchase } from '@/api/types/campaign'
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import {
  groupBuys,
  groupGoodsDetail,
  groupGoodsRow,
  groupOfMember,
  groups,
  groupState,
  openGroupBuys,
  type Group,
  type GroupBuy,
} from '../../records/group-buys'
import { groupBuyBehind, groupOrders, type GroupOrder } from '../../records/group-orders'
import { yuan } from '../../records/money'
import { balance, isPaid, toPay } from '../../records/orders'
import type { Reader } from '../../records/reader'
import { ruleOf } from '../../records/rules'
import { dateText, day, secondsUntil } from '../../records/times'
import type { World } from '../../world'
import { invitation, membersOf, missing, situation } from './group-states'
import { only } from '../../records/only'

/**
 * Upper limit for the recommendations; fewer open campaigns simply give a shorter list.
 */
const mostRecommended = 6

/**
 * Narrows the full row to what a card needs, for both the list and the recommendations.
 */
const groupCard = (reader: Reader, groupBuy: GroupBuy) =>
  only(groupGoodsRow(reader, groupBuy), 'id', 'goods_image', 'goods_name', 'groupon_price', 'sale_price', 'groupon_count', 'btn_show')

/** What stands under every page about a group. */
const aroundGroup = (reader: Reader, { id }: GroupBuy) => ({
  rules_desc: ruleOf('groupon_rules')?.content ?? '',
  recommend: openGroupBuys(reader.world)
    .filter((other) => other.id !== id)
    .slice(0, mostRecommended)
    .map((other) => groupCard(reader, other)),
})

/** The group that an order is in, or else the one of this campaign that the member is in. */
function ownGroup({ world, userId, params }: Call<'group_id' | 'groupon_id'>, groupBuy: GroupBuy): Group | undefined {
  // groupon_id may hold the number of one of the caller's orders, and that is tried first. An
  // order that is found settles the matter, even if its group can't be found.
  const order = groupOrders.find(world, userId, params.number('groupon_id'))
  if (order) return groups(world).find(order.group_id)
  const group = groups(world).find(params.number('group_id'))
  // A group_id from the request counts only if the group belongs to this campaign and the caller
  // is in it. Otherwise it is ignored, and the caller's own group in the campaign is used.
  return group?.groupon_id === groupBuy.id && group.member_ids.includes(userId) ? group : groupOfMember(world, groupBuy, userId)
}

/** In days, from the moment when the group was complete. */
const timeToUse = 60 * day

function orderRow(world: World, order: GroupOrder): CampaignPurchase {
  const group = groups(world).find(order.group_id)
  // An order whose group can't be found is shown as ended.
  const state = group ? groupState(world, group) : 2
  // The group was complete with its last payment, so the latest taken_at among its orders is
  // wanted. Orders of other groups add 0: payments at 100 and 250 in this group give 250. The
  // result is used below only for a complete group.
  const completed_at = Math.max(...groupOrders.all(world).map(({ group_id, taken_at }) => (group_id === order.group_id ? taken_at : 0)))
  // The code and the last day of use stay empty until the state is 1, so nobody can redeem a
  // purchase while people are missing. is_head relies on the leader being first in member_ids.
  // gr_type is 2 for clinics and 1 otherwise, also when the campaign isn't found.
  return {
    id: order.id,
    group_id: order.group_id,
    goods_image: order.offer.picture,
    goods_name: order.offer.name,
    groupon_price: yuan(order.offer.price),
    sale_price: groupBuys(world).find(order.groupon_id)?.sale_price ?? '',
    leftover_price: yuan(balance(order)),
    payed_money: yuan(toPay(order)),
    groups_status: state,
    verify_code: state === 1 ? order.code : '',
    period_use: state === 1 ? dateText(completed_at + timeToUse) : '',
    gr_type: groupBuys(world).find(order.groupon_id)?.type === 'company' ? 2 : 1,
    is_head: Number(group?.member_ids[0] === order.user_id),
  }
}

export const groupEndpoints = [
  get('/groupons/list', (call) => {
    // Only open campaigns are paged, and the cards are built for the rows of the page.
    const page = pageOf(openGroupBuys(call.world), call.params)
    return pagedInside(withRows(page, (groupBuy) => groupCard(call, groupBuy)))
  }),

  get('/groupons/detail', (call) => {
    const { world, userId, params } = call
    const groupBuy = groupBuyBehind(world, params.number('groupon_id'))
    // Clinic campaigns have their own detail route and are refused here, as are unknown numbers.
    if (groupBuy?.type !== 'platform') return refuse('该活动不存在')
    leaveFootprint(world, userId, footprintOf.goods, groupBuy.goods_id)
    return ok(groupGoodsDetail(call, groupBuy))
  }),

  /** The group that somebody is in, for the friends who were invited. */
  post('/groupons/invite', (call) => {
    const { world, params } = call
    const groupBuy = groupBuyBehind(world, params.number('groupon_id'))
    // The group is that of the person who invited, not of the caller, so this works for a friend
    // who isn't in any group.
    const group = groupBuy && groupOfMember(world, groupBuy, params.number('user_id'))
    if (groupBuy?.type !== 'platform' || !group) return refuse('该拼团不存在')
    // call carries the friend's id, so if_buy and the button speak of the friend.
    return ok({ ...invitation(call, groupBuy, group), ...aroundGroup(call, groupBuy) })
  }),

  /** How the member's own group stands. */
  post(
    '/groupons/situation',
    signedIn((call) => {
      const { world, params } = call
      const groupBuy = groupBuyBehind(world, params.number('groupon_id'))
      // Stays undefined when the campaign is unknown, so the single check below covers both
      // failures.
      const group = groupBuy && ownGroup(call, groupBuy)
      if (!group) return refuse('您没有参加该拼团')
      // situation turns the group's state into the member's numbering: open 0 becomes 1, complete
      // 1 becomes 2, ended 2 becomes 0.
      return ok({
        groupon_status: situation[groupState(world, group)],
        groupon_surplus_num: missing(groupBuy, group),
        groupon_end_time: secondsUntil(world, group.ends_at),
        owner_id: group.member_ids[0],
        groupon_member: membersOf(world, group),
        ...aroundGroup(call, groupBuy),
      })
    }),
  ),

  get(
    '/groupons/mygroupon',
    signedIn(({ world, userId, params }) => {
      // Money that came too late bought no place
      const page = pageOf(
        groupOrders.of(world, userId).filter((order) => isPaid(world, order) && order.group_id && !order.cancelled),
        params,
      )
      // Each row looks through the whole list of group orders for its completion time, which is
      // why rows are built after paging.
      return pagedInside(withRows(page, (order) => orderRow(world, order)))
    }),
  ),
]
