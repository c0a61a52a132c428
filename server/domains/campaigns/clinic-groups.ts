/*
 * Answers for the group buys that clinics run themselves: their list, the detail page, the
 * invitation for friends and the member's view of the own group. Campaigns of the platform are
 * refused or filtered out by their type. The invitation and the member's view both find their
 * group through groupOf, which insists on membership. State numbers come from groupState and are
 * translated for the app by small tables.
 */
import type { ClinicGroupGoods } from '@/api/types/campaign'
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import {
  groupBuys,
  groupGoodsDetail,
  groupGoodsRow,
  groupOfMember,
  groups,
  groupsOf,
  groupState,
  runsStill,
  type Group,
  type GroupBuy,
} from '../../records/group-buys'
import { groupBuyBehind } from '../../records/group-orders'
import type { Reader } from '../../records/reader'
import { ruleOf } from '../../records/rules'
import { secondsUntil } from '../../records/times'
import type { World } from '../../world'
import { invitation, membersOf, missing, situation } from './group-states'
import { only } from '../../records/only'

/** The clinic's own, beside those of the platform. */
const openGroupBuysOf = (world: World, companyId: number) =>
  groupBuys(world).all.filter((groupBuy) => groupBuy.type === 'company' && groupBuy.company_id === companyId && runsStill(world, groupBuy))

/**
 * Collects the people of the groups that are still open (state 0). Those without an account drop
 * out in membersOf, and since the count and the pictures come from the same list they agree: two
 * open groups with one person each give group_count 2 and two pictures.
 */
function clinicRow(reader: Reader, groupBuy: GroupBuy): ClinicGroupGoods {
  const { world } = reader
  const people = groupsOf(world, groupBuy)
    .filter((group) => groupState(world, group) === 0)
    .flatMap((group) => membersOf(world, group))
  return {
    ...only(groupGoodsRow(reader, groupBuy), 'id', 'goods_image', 'goods_name'),
    group_price: groupBuy.groupon_price,
    group_count: people.length,
    orders: people.map(({ avatar }) => avatar ?? ''),
  }
}

/** A group that somebody is in, named by its own number or by that of its group buy. */
function groupOf(world: World, id: number, memberId: number): { groupBuy: GroupBuy; group: Group } | undefined {
  // The number is first tried as that of a group. If it is one, its groupon_id leads to the
  // campaign; if not, the number itself is resolved and the member's group in that campaign is
  // taken.
  const named = groups(world).find(id)
  const groupBuy = groupBuyBehind(world, named?.groupon_id ?? id)
  const group = named ?? (groupBuy && groupOfMember(world, groupBuy, memberId))
  // Membership is checked for both ways in. Without it, anybody who knows the number of a group
  // could read it: 5016 asked for person 60 gives undefined.
  return groupBuy?.type === 'company' && group?.member_ids.includes(memberId) ? { groupBuy, group } : undefined
}

/**
 * A function, so the rule is looked up for each reply. Without a rule the text is empty.
 */
const rules = () => ({ rules_desc: ruleOf('company_groupon_rules')?.content ?? '' })

/**
 * Keyed by groupState: 0 is open, 1 complete, 2 ended.
 */
const invitationWords = { 0: '邀请好友参团', 1: '已成团', 2: '已结束' }

/**
 * Two paths share one handler. The as const keeps them literal, not widened to string.
 */
export const clinicGroups = [
  ...(['/company/company_group', '/company/group_list'] as const).map((path) =>
    get(path, (call) => {
      // Here id is the number of the clinic, not of a campaign.
      const page = pageOf(openGroupBuysOf(call.world, call.params.number('id')), call.params)
      return pagedInside(withRows(page, (groupBuy) => clinicRow(call, groupBuy)))
    }),
  ),

  get('/company/group_detail', (call) => {
    const { world, userId, params } = call
    const groupBuy = groupBuyBehind(world, params.number('id'))
    // Covers an unknown number as well, since undefined has no type.
    if (groupBuy?.type !== 'company') return refuse('该活动不存在')
    // Remembers the treatment behind the campaign, and only after the check, so refused requests
    // leave nothing.
    leaveFootprint(world, userId, footprintOf.goods, groupBuy.goods_id)
    return ok(groupGoodsDetail(call, groupBuy))
  }),

  post('/company/invite', (call) => {
    const { world, params } = call
    // user_id is the person who invited. The caller's own id goes along in call, so that if_buy
    // speaks of the friend who looks.
    const found = groupOf(world, params.number('groupon_id'), params.number('user_id'))
    return found ? ok({ ...invitation(call, found.groupBuy, found.group), ...rules() }) : refuse('该拼团不存在')
  }),

  /** How the member's own group stands. */
  get(
    '/company/group_situation',
    signedIn(({ world, userId, params }) => {
      // The member is the signed-in caller and can't be chosen by the request.
      const found = groupOf(world, params.number('id'), userId)
      if (!found) return refuse('您没有参加该拼团')
      const { groupBuy, group } = found
      // Read once, so that status, countdown and button agree. One of two people gives 0 here and
      // thus groupon_status 1 with one missing; the second makes it 1 and thus 2, 0 and -1.
      const now = groupState(world, group)
      return ok({
        groupon_status: situation[now],
        group_surplus_num: missing(groupBuy, group),
        // A complete group has nothing to wait for
        groupon_end_time: now === 1 ? -1 : secondsUntil(world, group.ends_at),
        group_button: invitationWords[now],
        ...rules(),
      })
    }),
  ),
]
