import { post, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountOf, briefUser } from '../../records/accounts'
import { groupBuys, groupGoodsDetail, groupGoodsRow, groupOfMember, groupState, runsStill, secondsLeft, type Group, type GroupBuy } from '../../records/group-buys'
import type { Reader } from '../../records/reader'
import { ruleOf } from '../../records/rules'
import type { World } from '../../world'

const stateWords = { 0: '立即参团', 1: '已成团', 2: '已结束' }

const membersOf = (world: World, { member_ids }: Group) =>
  member_ids.flatMap((id) => {
    const account = accountOf(world, id)
    return account ? [briefUser(account)] : []
  })

const mostRecommended = 6

const recommended = (reader: Reader, { id }: GroupBuy) =>
  groupBuys(reader.world)
    .all.filter((other) => other.type === 'platform' && other.id !== id && runsStill(reader.world, other))
    .slice(0, mostRecommended)
    .map((other) => groupGoodsRow(reader, other))

export const groupEndpoints: Endpoint[] = [
  /** The group that somebody is in, for the friends who were invited. */
  post('/groupons/invite', (call) => {
    const { world, params } = call
    const groupBuy = groupBuys(world).find(params.number('groupon_id'))
    const group = groupBuy && groupOfMember(world, groupBuy, params.number('user_id'))
    if (groupBuy?.type !== 'platform' || !group) return refuse('该拼团不存在')
    const goods = groupGoodsDetail(call, groupBuy)
    const status = groupState(world, group)
    return ok({
      ...goods,
      group_id: group.id,
      status,
      btn_show: status === 0 && goods.if_buy ? '已参团' : stateWords[status],
      groupon_end_time: secondsLeft(world, group),
      groupon_member: membersOf(world, group),
      rules_desc: ruleOf('groupon_rules')?.content ?? '',
      recommend: recommended(call, groupBuy),
    })
  }),
]
