/*
 * Keeps a city partner's notes about clients, one book for each world, filled from the seeds in
 * partner.json. Orders point to a client through customer_id and return visits point to an order,
 * so the book is built in that sequence. Of these records only clients carry a partner_id: whoever
 * has the client has its orders too. clientOf and intentionOf check this at each lookup, while
 * reading the tables directly skips the check. Seeds tell their dates in days relative to the
 * world's time, and building the book turns them into times.
 */
import content from '../content/partner.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { regionOf, type Region } from './accounts'
import { Table } from './table'
import { day, daysAgo, hour, midnight, minute } from './times'

/** What partners write down about their clients, and about themselves. */
export interface Person extends Region {
  age: string
  birthday: string
  wx_num: string
  qq_num: string
  address: string
  job: string
}

/** What a city partner knows about one client. */
export interface Client extends Person {
  id: number
  partner_id: number
  name: string
  /** 1 man, 2 woman. */
  sex: number
  telphone: string
  mobile: string
  id_number: string
  income_level: string
  source_method: string
  develop_channel: number
  intend: number
  information: string
  latent_demand: string
  write_at: string
  created_at: number
}

/** One contact with a client about an order. */
export interface FollowUp {
  id: number
  follow_method: string
  follow_record: string
  created_at: number
}

/** One client's interest in a project at a clinic. */
export interface IntentionOrder {
  id: number
  customer_id: number
  intention_project: string
  intention_price: number
  intention_organization: number
  /** Milliseconds; 0 for none. */
  reserve_at: number
  arrival_at: number
  annotation: string
  status: OrderStatus
  /** The newest first. */
  follows: FollowUp[]
}

/** The number tells a little more than the words that partners read. */
export const orderStatus = { new: 10, followed: 11, doubled: 15, arrived: 21, dealt: 32, lost: 40 } as const
/**
 * Any number, not just the six above: statusWords sorts those in between by range.
 */
export type OrderStatus = number

/**
 * The exact matches have to come before the range. 32 and 40 both lie above 21, so without them a
 * dealt or lost order would read "到院". A number in between takes its side of 21: 25 gives "到院", 12
 * gives "跟进中".
 */
export function statusWords(status: OrderStatus): string {
  if (status === orderStatus.new) return '新单'
  if (status === orderStatus.doubled) return '重单'
  if (status === orderStatus.dealt) return '成交'
  if (status === orderStatus.lost) return '不成交'
  return status >= orderStatus.arrived ? '到院' : '跟进中'
}

interface ReturnVisit {
  id: number
  intention_order_id: number
  telphone: string
  playback_type: string
  plan_type: string[]
  plan_other: string
  playback_result: string
  created_at: number
}

export interface Spending {
  id: number
  customer_id: number
  company_id: number
  created_at: number
  orderdealmsg: { deal_project_third_name: string; deal_price: string }[]
}

export interface Consultation {
  id: number
  customer_id: number
  intention_project: string
  intention_price: string
  created_at: number
}

/** The partner whose desk the seeds fill. */
export const seededPartner = content.profile.user_id

/** On that day between nine and nine: a partner does not write everything down at the same minute. */
const atWork = (day: number, id: number) => midnight(day) + 9 * hour + ((id * 137) % 720) * minute

/**
 * Swaps days_ago for created_at. The id picks the minute, so the same seed gets the same time of
 * day in every world: id 6 gives 6 * 137 = 822, less 720 leaves 102 minutes after nine, which is
 * 10:42.
 */
const aged = <Seed extends { id: number; days_ago: number }>(world: World, { days_ago, ...seed }: Seed) => ({
  ...seed,
  created_at: atWork(daysAgo(world, days_ago), seed.id),
})

export const clientBook = perWorld((world) => {
  // Follow-ups sit inside their orders rather than in a table, so one counter numbers them across
  // all orders. It starts from the highest seeded id and needs at least one seeded follow-up:
  // Math.max of nothing is -Infinity, and counting up would not change that.
  let lastFollow = Math.max(...content.intentions.flatMap(({ follows }) => follows.map(({ id }) => id)))

  const clients = new Table<Client>(
    content.clients.map((seed) => {
      const { age, city_id, ...client } = aged(world, seed)
      // The spread comes first, so the values after it win over a seed's own. The seed's city_id
      // only serves to look up the region.
      return { ...client, ...regionOf(city_id), partner_id: seededPartner, age: String(age), birthday: '', id_number: '', write_at: '' }
    }),
  )
  const orders = new Table<IntentionOrder>(
    content.intentions.map(({ id, customer_id, intention_project, intention_price, intention_organization, status, follows, reserve_in_days }) => {
      // The type is tested rather than the truth of the value, because 0 days means today and is a
      // real appointment. Times fall on half hours from 10:00 to 17:00: id 7 gets 13:30.
      const reserve_at = typeof reserve_in_days === 'number' ? midnight(world.startedAt + reserve_in_days * day) + 10 * hour + (id % 15) * 30 * minute : 0
      // Lost orders are left out although 40 is above 21. Arrival is then set 4 minutes early to
      // 12 minutes late, by id: order 7, due at 13:30, came at 13:34.
      const hasArrived = reserve_at && status >= orderStatus.arrived && status !== orderStatus.lost
      return {
        id,
        customer_id,
        intention_project,
        intention_price: Number(intention_price),
        intention_organization,
        reserve_at,
        arrival_at: hasArrived ? reserve_at + ((id % 5) - 1) * 4 * minute : 0,
        annotation: '',
        status,
        follows: follows.map((follow) => aged(world, follow)).toSorted((one, other) => other.created_at - one.created_at),
      }
    }),
  )
  // Reads both tables above, so it can only be called once they exist. Visits keep the number as
  // it was when the book was built; a later change to the client does not reach them.
  const phoneOf = (orderId: number) => clients.find(orders.find(orderId)?.customer_id ?? 0)?.telphone ?? ''

  return {
    clients,
    orders,
    visits: new Table<ReturnVisit>(content.plans.map((plan) => ({ ...aged(world, plan), telphone: phoneOf(plan.intention_order_id) }))),
    spendings: content.consumptions.map((spending): Spending => aged(world, spending)),
    consultations: content.consultations.map((consultation): Consultation => aged(world, consultation)),
    nextFollowId: () => ++lastFollow,
  }
})

/** A client of this partner; nobody sees another one's. */
export function clientOf(world: World, partnerId: number, id: number): Client | undefined {
  // Another partner's client and one that does not exist both give undefined, so callers cannot
  // tell them apart.
  const client = clientBook(world).clients.find(id)
  return client?.partner_id === partnerId ? client : undefined
}

/**
 * An order names no partner itself, so it is found only if its client belongs to this one.
 */
export function intentionOf(world: World, partnerId: number, id: number): IntentionOrder | undefined {
  const order = clientBook(world).orders.find(id)
  return order && clientOf(world, partnerId, order.customer_id) ? order : undefined
}
