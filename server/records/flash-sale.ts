import campaigns from '../content/campaigns.json' with { type: 'json' }
import type { World } from '../world'
import { minute } from './times'

const { current, next } = campaigns.seckills

/** Two sales take turns, so that one always runs. `expire_time`: seconds until it ends. */
export function runningSale({ now, startedAt }: World) {
  const passed = ((now() - startedAt) / minute) % next.ends_in_minutes
  const sale = passed < current.ends_in_minutes ? current : next
  return { goods: sale.goods, expire_time: Math.ceil((sale.ends_in_minutes - passed) * 60) }
}

/** Goods of the sale that runs or of the one after it. */
export const flashSaleGoods = (id: number) => [...current.goods, ...next.goods].find((goods) => goods.id === id)
