import { get, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { groupBuys, groupGoodsDetail } from '../../records/group-buys'
import { groupEndpoints } from './groups'
import { posters } from './posters'

export const campaigns: Endpoint[] = [
  get('/groupons/detail', (call) => {
    const { world, userId, params } = call
    const groupBuy = groupBuys(world).find(params.number('groupon_id'))
    if (groupBuy?.type !== 'platform') return refuse('该活动不存在')
    leaveFootprint(world, userId, footprintOf.goods, groupBuy.goods_id)
    return ok(groupGoodsDetail(call, groupBuy))
  }),

  ...groupEndpoints,
  ...posters,
]
