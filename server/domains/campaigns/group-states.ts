import type { GroupMember } from '@/api/types/campaign'
import { accountOf } from '../../records/accounts'
import { groupGoodsRow, groupState, type Group, type GroupBuy } from '../../records/group-buys'
import type { Reader } from '../../records/reader'
import { secondsUntil } from '../../records/times'
import type { World } from '../../world'
import { only } from '../../records/only'

const stateWords = { 0: '立即参团', 1: '已成团', 2: '已结束' }

/** The leader comes first. */
export const membersOf = (world: World, { member_ids }: Group): GroupMember[] =>
  member_ids.flatMap((id) => {
    const account = accountOf(world, id)
    return account ? [{ avatar: account.avatar ?? '', name: account.name }] : []
  })

/** What friends who were invited see: the goods, and how the group stands. */
export function invitation(reader: Pick<Reader, 'world' | 'userId'>, groupBuy: GroupBuy, group: Group) {
  const { world } = reader
  const goods = groupGoodsRow(reader, groupBuy)
  const status = groupState(world, group)
  return {
    ...only(goods, 'id', 'goods_image', 'goods_name', 'groupon_price', 'groupon_count', 'reserve_price', 'hosp_price', 'scope', 'if_buy'),
    group_id: group.id,
    status,
    btn_show: status === 0 && goods.if_buy ? '已参团' : stateWords[status],
    groupon_end_time: secondsUntil(world, group.ends_at),
    groupon_member: membersOf(world, group),
  }
}

/** For the members themselves 0 means that it failed; whether anybody is missing tells the others apart. */
export const situation = { 0: 1, 1: 2, 2: 0 }

/** How many people a group still needs. */
export const missing = ({ scope }: GroupBuy, { member_ids }: Group) => Math.max(scope - member_ids.length, 0)
