import { clinics } from '../../records/clinics'
import { cents } from '../../records/money'
import { notify } from '../../records/notifications'
import { clinic } from '../../records/offers'
import { orderKind, state, stateOf, type Order } from '../../records/orders'
import { day, minute, second } from '../../records/times'
import { doAt, type World } from '../../world'

/** Something that can be won and has to be paid for: a parcel, or a service at one of these clinics. */
export interface PrizeGoods {
  prize_name: string
  /** A path under the image base. */
  picture: string
  /** 1 a parcel, 2 a service. */
  prize_type: number
  prize_money: string
  company_ids?: number[]
}

export const parcel = 1

/** Where prizes are won. Each has a list of its own. */
export type PrizeSource = 'bargain' | 'raffle'

interface PrizeDetails {
  source: PrizeSource
  /** Name of the campaign. */
  campaign: string
  prize: PrizeGoods
}

export type PrizeOrder = Order & PrizeDetails

/** The platform's people pack parcels and choose clinics; here they are quick. */
const timeToServe = 40 * second

export const prizeOrders = orderKind<PrizeDetails>({
  name: 'prize',
  timeToPay: 7 * day,
  paid(world, order) {
    doAt(world, world.now() + timeToServe, () => {
      const { prize, user_id, id, source } = order
      const content = prize.prize_type === parcel ? `你的奖品「${prize.prize_name}」已寄出。` : `你的奖品「${prize.prize_name}」已选好商家，可以预约到店了。`
      notify(world, user_id, { notification_type: 'order', content, redirect: `/pagesB/${source}/bargain-detail?id=${id}` })
    })
  },
  seeds: (world) =>
    seeds.map(({ hours_ago, isPaid, ...seed }) => {
      const created_at = world.startedAt - hours_ago * 60 * minute
      return { ...seed, ...receiver, user_id: 1, offer: offerOf(seed.prize), created_at, ...(isPaid && { taken_at: created_at + 3 * minute }) }
    }),
})

const offerOf = ({ prize_name, picture, prize_money }: PrizeGoods): Order['offer'] => ({
  platform: clinic,
  goods_id: 0,
  sku_id: 0,
  name: prize_name,
  picture,
  price: cents(prize_money),
  deposit: cents(prize_money),
  seller: { id: 0, name: 'Lumivey', address: '' },
  kind: 0,
  keepsTime: false,
})

/** It waits for its payment. Who gets it where is only known then. */
export const giveGoods = (world: World, user_id: number, won: PrizeDetails): PrizeOrder =>
  prizeOrders.place(world, { ...won, user_id, phone: '', offer: offerOf(won.prize) })

/** Somebody has sent the parcel, or chosen the clinic. */
export const isServed = (world: World, order: Order) => stateOf(world, order) === state.paid && world.now() >= order.taken_at + timeToServe

/** Where the service can be had. */
export const clinicOf = (world: World, { id, prize }: PrizeOrder) => clinics(world).find(prize.company_ids?.[id % prize.company_ids.length] ?? 0)

const eyeMask: PrizeGoods = { prize_name: '真丝眼罩', picture: 'prize/eye-mask.png', prize_type: 1, prize_money: '9.90' }
const scoops: PrizeGoods = { prize_name: '防晒用量勺一对', picture: 'prize/scoops.png', prize_type: 1, prize_money: '6.00' }
const cleaning: PrizeGoods = { prize_name: '洁牙体验一次', picture: 'prize/tooth.png', prize_type: 2, prize_money: '19.90', company_ids: [4, 8] }
const skinTest: PrizeGoods = { prize_name: '皮肤检测一次', picture: 'prize/skin.png', prize_type: 2, prize_money: '9.90', company_ids: [1, 13] }

const receiver = { phone: '13800138001', buyer: { name: '林小满', city: '福建省厦门市思明区环岛路书香花园 12 号楼 1602 室' } }

/** What the first member won before the world began. */
const seeds = [
  { id: 8001, source: 'bargain', campaign: '好友帮砍 护肤小物', prize: eyeMask, hours_ago: 9 * 24, isPaid: false },
  { id: 8002, source: 'bargain', campaign: '好友帮砍 洁牙体验', prize: cleaning, hours_ago: 70, isPaid: true },
  { id: 8003, source: 'bargain', campaign: '好友帮砍 护肤小物', prize: scoops, hours_ago: 26, isPaid: false },
  { id: 8004, source: 'raffle', campaign: '每日转一转', prize: skinTest, hours_ago: 8 * 24, isPaid: false },
  { id: 8005, source: 'raffle', campaign: '每日转一转', prize: scoops, hours_ago: 95, isPaid: true },
  { id: 8006, source: 'raffle', campaign: '每日转一转', prize: skinTest, hours_ago: 49, isPaid: true },
] satisfies (PrizeDetails & { id: number; hours_ago: number; isPaid: boolean })[]
