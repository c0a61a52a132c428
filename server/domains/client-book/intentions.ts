/*
 * Keeps the intention orders of a partner's clients together with their follow-ups. openIntention
 * stores an order and its first follow-up, and later ones are put in front of it, so follows runs
 * from newest to oldest. The sorting of the list and both checks for repeats depend on that order.
 * Whose order it is gets settled by clientOf and intentionOf, which are given the caller's id.
 */
import type { FollowUp as FollowRow, IntentionFields, IntentionOrder as OrderRow, NewIntention } from '@/api/types/partner'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, pagedInside, pagedOnTop, pageOf, refuse, withRows } from '../../frame/reply'
import { clientBook, clientOf, intentionOf, orderStatus, statusWords, type Client, type FollowUp, type IntentionOrder } from '../../records/client-book'
import { clinics } from '../../records/clinics'
import { minute, minuteText, timeIn } from '../../records/times'
import type { World } from '../../world'

/**
 * A time of 0 means not set, and becomes undefined so that the row shows no date for it.
 */
const textOf = (time: number) => (time ? minuteText(time) : undefined)
/**
 * Rests on the numbers of orderStatus: arrived and everything above it counts as over. A status
 * added there needs its number chosen with this in mind.
 */
const isOver = ({ status }: IntentionOrder) => status >= orderStatus.arrived

/**
 * New follow-ups go in at the front; with push, lastFollow would read the oldest one instead of
 * the newest.
 */
const follow = (world: World, order: IntentionOrder, written: Pick<FollowUp, 'follow_method' | 'follow_record'>) =>
  void order.follows.unshift({ id: clientBook(world).nextFollowId(), ...written, created_at: world.now() })

const fieldsIn = (params: Params<keyof IntentionFields>) =>
  ({
    intention_project: params.text('intention_project'),
    intention_price: params.number('intention_price'),
    intention_organization: params.number('intention_organization'),
    reserve_at: timeIn(params.text('reserve_at')),
    follow_method: params.text('follow_method'),
    follow_type: params.number('follow_type'),
  }) satisfies Read<IntentionFields>

const newIntentionIn = (params: Params<keyof NewIntention>) => {
  const written = { ...fieldsIn(params), annotation: params.text('annotation'), follow_record: params.text('follow_record') } satisfies Read<NewIntention>
  // What remains in intention is exactly what openIntention puts on the order and isSentAgain
  // compares. The two follow texts belong to the first follow-up, and follow_type is kept only as
  // whether the client has arrived.
  const { follow_method, follow_record, follow_type, ...intention } = written
  return { intention, follow_method, follow_record, hasArrived: follow_type === 1 }
}

/** The very same came a moment ago: it is sent again because the answer got lost. */
function isSentAgain(world: World, customer_id: number, params: Params<keyof NewIntention>): boolean {
  const { intention, follow_method, follow_record, hasArrived } = newIntentionIn(params)
  // Taken from the object itself, so a field added to newIntentionIn joins the comparison without
  // a change here. The fields are compared with ===, which suits texts and numbers but not lists
  // or objects.
  const fields = Object.keys(intention) as (keyof typeof intention)[]
  return clientBook(world).orders.all.some((order) => {
    // The oldest follow-up is last and was written when the order was opened, so its time tells
    // how long ago that was. Without any follow-up the order counts as no match.
    const first = order.follows.at(-1)
    // Arrival is compared as yes or no, because > binds tighter than ===. The exact time could not
    // serve, as it is taken from the clock when the order is opened.
    return (
      order.customer_id === customer_id &&
      fields.every((field) => order[field] === intention[field]) &&
      order.arrival_at > 0 === hasArrived &&
      first?.follow_method === follow_method &&
      first.follow_record === follow_record &&
      first.created_at > world.now() - minute
    )
  })
}

/** The same project twice for one client is told as such, so that nobody works on it twice. */
export function openIntention(world: World, customer_id: number, params: Params<keyof NewIntention>): IntentionOrder {
  const { orders } = clientBook(world)
  const { intention, follow_method, follow_record, hasArrived } = newIntentionIn(params)
  // The clinic is not compared, so the same project at another clinic counts as the same.
  const isSame = (order: IntentionOrder) => order.customer_id === customer_id && order.intention_project === intention.intention_project
  // Has to be worked out before the order is added, or the new order would find itself. Orders
  // that are over do not count, so a project can be opened afresh once the earlier one has ended.
  const isDoubled = orders.all.some((order) => isSame(order) && !isOver(order))
  // Arrival goes before doubling: while an order for 水光注射 is open, a second one with follow_type 1
  // becomes arrived, and without it doubled.
  const order = orders.add({
    ...intention,
    customer_id,
    arrival_at: hasArrived ? world.now() : 0,
    status: hasArrived ? orderStatus.arrived : isDoubled ? orderStatus.doubled : orderStatus.new,
    follows: [],
  })
  // Written even when both texts are empty, because isSentAgain and lastFollow read the opening
  // time from it.
  follow(world, order, { follow_method, follow_record })
  return order
}

/**
 * An order without follow-ups gives 0 and so sorts to the end of the list.
 */
const lastFollow = ({ follows }: IntentionOrder) => follows[0]?.created_at ?? 0

/**
 * created_at is the time of the latest follow-up, not of the opening, in line with how the list is
 * sorted.
 */
const orderRow = (order: IntentionOrder, { name, sex, telphone }: Client): OrderRow => ({
  id: order.id,
  customer_id: order.customer_id,
  name,
  sex,
  telphone,
  intention_project: order.intention_project,
  created_at: minuteText(lastFollow(order)),
  status: order.status,
  follow_status: statusWords(order.status),
})

/**
 * Only the id, the time and the follow texts belong to the entry. Project, price, dates and status
 * are the order's present ones, so they are the same in each row, however old the entry.
 */
const followRow = (world: World, order: IntentionOrder, client: Client, { id, created_at, follow_method, follow_record }: FollowUp): FollowRow => ({
  id,
  intention_order_id: order.id,
  created_at: minuteText(created_at),
  follow_method,
  follow_record,
  follow_records: follow_record ? [follow_record] : [],
  intention_project: order.intention_project,
  intention_price: order.intention_price,
  intention_organization: order.intention_organization,
  company_name: clinics(world).find(order.intention_organization)?.name,
  reserve_at: textOf(order.reserve_at),
  arrival_at: textOf(order.arrival_at),
  follow_status: statusWords(order.status),
  customer_name: client.name,
})

export const intentionEndpoints = [
  post(
    '/intention/list',
    signedIn(({ world, userId, params }) => {
      const keyword = params.text('keyword')
      // toSorted works on a copy, so the stored sequence of orders stays as it is.
      const rows = clientBook(world)
        .orders.all.toSorted((one, other) => lastFollow(other) - lastFollow(one))
        .flatMap((order) => {
          // Orders of other partners' clients find no client here and drop out before the page is
          // cut, so they do not count towards it.
          const client = clientOf(world, userId, order.customer_id)
          const isFound = client && [client.name, client.telphone, client.mobile].some((text) => text.includes(keyword))
          return isFound ? [orderRow(order, client)] : []
        })
      return pagedOnTop(pageOf(rows, params, 20))
    }),
  ),
  get(
    '/intention/info',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('id'))
      // Without an order there is no client either, so the one check below covers both.
      const client = order && clientOf(world, userId, order.customer_id)
      if (!client) return refuse('意向单不存在')
      const page = pageOf(order.follows, params, 20)
      return pagedInside(withRows(page, (entry) => followRow(world, order, client, entry)))
    }),
  ),

  post(
    '/intention/set',
    signedIn(({ world, userId, params }) => {
      const client = clientOf(world, userId, params.number('customer_id'))
      if (!client) return refuse('该用户不存在 请重新选择')
      if (!params.text('intention_project')) return refuse('请输入客户的意向项目')
      if (!clinics(world).find(params.number('intention_organization'))) return refuse('该意向机构不存在 请重新输入')
      // A repeat is answered like the first send. Opened again, it could stand beside its own
      // first copy as a doubled order.
      if (!isSentAgain(world, client.id, params)) openIntention(world, client.id, params)
      return ok()
    }),
  ),
  post(
    '/intention_record/edit',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('intention_order_id'))
      // Searched only within this order, so the id of a record from another order is refused.
      const entry = order?.follows.find(({ id }) => id === params.number('id'))
      if (!order || !entry) return refuse('跟进记录不存在')
      if (isOver(order)) return refuse('该意向单已不可修改')
      // follow_method goes to the entry and follow_type only decides about the arrival, so neither
      // may reach the order through the spread.
      const { follow_method, follow_type, ...intention } = fieldsIn(params)
      // An empty project or a clinic of 0 keeps the old value, while price and reserve_at are
      // replaced by what was read. An arrival already noted keeps its first time; any follow_type
      // other than 1 sets it back to 0.
      Object.assign(order, {
        ...intention,
        intention_project: intention.intention_project || order.intention_project,
        intention_organization: intention.intention_organization || order.intention_organization,
        arrival_at: follow_type === 1 ? order.arrival_at || world.now() : 0,
      })
      entry.follow_method = follow_method
      // Left alone when the field was not sent, whereas an empty text that was sent clears it.
      if (params.has('follow_record')) entry.follow_record = params.text('follow_record')
      return ok()
    }),
  ),
  post(
    '/record/add',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('intention_order_id'))
      if (!order) return refuse('意向单不存在')
      if (order.status === orderStatus.doubled) return refuse('重单不可添加跟进记录')
      const [follow_method, follow_record] = [params.text('follow_method'), params.text('follow_record')]
      if (!follow_method) return refuse('请选择跟进方式')
      // With the newest first, this finds the latest follow-up of the last minute, or nothing.
      // Only that one is compared: A, B and A again within a minute are all three kept.
      const last = order.follows.find(({ created_at }) => created_at > world.now() - minute)
      const isKnown = last?.follow_record === follow_record && last.follow_method === follow_method
      if (!isKnown) follow(world, order, { follow_method, follow_record })
      // Only a new order moves on, so a follow-up on one at a later stage does not set it back.
      if (order.status === orderStatus.new) order.status = orderStatus.followed
      return ok()
    }),
  ),
]
