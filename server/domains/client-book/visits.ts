/*
 * Serves the past consultations, spendings and follow-up plans of a user's clients, and saves such
 * plans. Each handler first resolves the client or the order with the caller's userId, and goes on
 * from the id of what was found instead of the one that was sent. Times are numbers in the records
 * and become text only in the reply.
 */
import { isDeepStrictEqual } from 'node:util'
import type { VisitPlanFields } from '@/api/types/partner'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Read } from '../../frame/params'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { clientBook, clientOf, intentionOf, orderStatus } from '../../records/client-book'
import { minuteText, minute } from '../../records/times'

/**
 * Needs created_at as a number, so it has to run before minuteText is mapped over the rows.
 */
const newestFirst = <Row extends { created_at: number }>(rows: readonly Row[]) => rows.toSorted((one, other) => other.created_at - one.created_at)

/** What clients asked before, what they spent, and when they are to be called. */
export const visitEndpoints = [
  get(
    '/consultations',
    signedIn(({ world, userId, params }) => {
      const client = clientOf(world, userId, params.number('customer_id'))
      // When no client is found, the filter compares with undefined and matches no row that has a
      // customer_id: the caller gets an empty page, not a refusal.
      const rows = newestFirst(clientBook(world).consultations.filter(({ customer_id }) => customer_id === client?.id))
      return pagedInside(
        pageOf(
          rows.map((row) => ({ ...row, created_at: minuteText(row.created_at) })),
          params,
        ),
      )
    }),
  ),
  get(
    '/consumption/records',
    signedIn(({ world, userId, params }) => {
      const client = clientOf(world, userId, params.number('customer_id'))
      const rows = newestFirst(clientBook(world).spendings.filter(({ customer_id }) => customer_id === client?.id))
      return pagedInside(
        pageOf(
          rows.map(({ created_at, orderdealmsg, id }) => ({ id, deal_time: minuteText(created_at), orderdealmsg })),
          params,
        ),
      )
    }),
  ),

  get(
    '/playback/plans',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('intention_order_id'))
      if (!order) return refuse('意向单不存在')
      // The time of the last follow-up, or now if there has been none. It belongs to the order, so
      // each plan in the reply carries the same one.
      const follow_time = minuteText(order.follows.at(-1)?.created_at ?? world.now())
      const plans = clientBook(world).visits.all.filter(({ intention_order_id }) => intention_order_id === order.id)
      return ok(newestFirst(plans).map((plan) => ({ ...plan, created_at: minuteText(plan.created_at), follow_time })))
    }),
  ),
  get(
    '/plans/init',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('intention_order_id'))
      // clientOf is asked only if there is an order. Either lookup coming back empty ends in the
      // one refusal below.
      const client = order && clientOf(world, userId, order.customer_id)
      if (!client) return refuse('意向单不存在')
      return ok({ name: client.name, telphone: client.telphone, created_at: minuteText(order.follows.at(-1)?.created_at ?? world.now()) })
    }),
  ),
  post(
    '/plans/save',
    signedIn(({ world, userId, params }) => {
      const order = intentionOf(world, userId, params.number('intention_order_id'))
      if (!order) return refuse('意向单不存在')
      // Holds just what the form sends. The order's id and the time stay out, so that this object
      // can be compared with a stored plan and assigned onto one without changing either.
      const plan = {
        telphone: params.text('telphone'),
        playback_type: params.text('playback_type'),
        plan_type: params.list('plan_type').map(String),
        plan_other: params.text('plan_other'),
        playback_result: params.text('playback_result'),
      } satisfies Read<VisitPlanFields>
      if (!plan.playback_type) return refuse('请选择回访类型')
      if (!plan.plan_type.length) return refuse('请选择回访计划')
      if (!plan.playback_result) return refuse('请添加回访结果')

      const { visits } = clientBook(world)
      if (params.number('id')) {
        const known = visits.find(params.number('id'))
        // An unknown id gives undefined here, which differs from order.id, so it is refused in the
        // same way as a plan of another order.
        if (known?.intention_order_id !== order.id) return refuse('回访计划不存在')
        const isRepeated = known.playback_result === plan.playback_result
        // A result, once given, is fixed. After "A" was saved, sending "A" again still succeeds,
        // while "B" is refused; a plan whose result is empty takes either.
        if (known.playback_result && !isRepeated) return refuse('该回访计划已不可修改')
        Object.assign(known, plan)
        return ok()
      }
      // Stands below the branch for edits, so plans that the order already has can still be
      // changed.
      if (order.status === orderStatus.doubled) return refuse('重单不可添加回访计划')
      // Sent again because the answer got lost
      const isKnown = visits.all.some(
        ({ id, intention_order_id, created_at, ...written }) =>
          intention_order_id === order.id && created_at > world.now() - minute && isDeepStrictEqual(written, plan),
      )
      // A plan that equals one of this order's from within the last minute is answered with ok but
      // not stored twice. The comparison goes element by element, so the same plan_type choices in
      // another order count as a new plan.
      if (!isKnown) visits.add({ ...plan, intention_order_id: order.id, created_at: world.now() })
      return ok()
    }),
  ),
]
