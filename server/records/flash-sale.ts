import campaigns from '../content/campaigns.json' with { type: 'json' }
import type { World } from '../world'
import { minute } from './times'

const early = { starts_in_minutes: 0, ...campaigns.seckills.current }
const late = campaigns.seckills.next

/** `limited`: the pieces that a sale begins with. */
export type FlashGoods = (typeof late.goods)[number]

export interface FlashSale {
  goods: FlashGoods[]
  /** Milliseconds. */
  starts_at: number
  ends_at: number
}

/** Two sales take turns, so that one always runs: that one, and the one after it. */
export function flashSales({ now, startedAt }: World): { current: FlashSale; next: FlashSale } {
  const round = late.ends_in_minutes * minute
  const start = startedAt + Math.floor((now() - startedAt) / round) * round
  const saleFrom = (start: number, { goods, starts_in_minutes, ends_in_minutes }: typeof late): FlashSale => ({
    goods,
    starts_at: start + starts_in_minutes * minute,
    ends_at: start + ends_in_minutes * minute,
  })
  const [current, next] = [saleFrom(start, early), saleFrom(start, late), saleFrom(start + round, early)].filter(({ ends_at }) => ends_at > now()) as [
    FlashSale,
    FlashSale,
  ]
  return { current, next }
}

/** The goods with this id, and the sale that has them. */
export function inFlashSale(world: World, id: number): { goods: FlashGoods; sale: FlashSale } | undefined {
  for (const sale of Object.values(flashSales(world))) {
    const goods = sale.goods.find((one) => one.id === id)
    if (goods) return { goods, sale }
  }
  return undefined
}
