/*
 * Plays the services outside the server, so that signing in, paying, finding places and receiving
 * texts work without the real ones. The handlers keep no state of their own: they read and change
 * the records of the world they are called with, where other code finds the results. The whole
 * list passes through atRoot at the end, so a new endpoint belongs inside the array.
 */
import { atRoot, outside } from '../frame/endpoints'
import { ok, refuse } from '../frame/reply'
import { isMobile } from '../records/accounts'
import { identify, oneTapToken, socialPeople } from '../records/identities'
import { openBill } from '../records/payments'
import { placesNear } from '../records/places'
import { verdict } from '../records/reviews'
import { shortMessages } from '../records/short-messages'

/** The outside services that a phone talks to by itself: social networks, the carrier, payment providers, the map, SMS. */
export const simulated = [
  outside('POST', '/simulated/people', () => ok(socialPeople)),
  outside('POST', '/simulated/identity', ({ world, params }) => {
    // No identity comes back for an unsupported type, which becomes a refusal here.
    const identity = identify(world, params.text('type'), params.number('person'))
    return identity ? ok(identity) : refuse('不支持的登录方式')
  }),
  outside('POST', '/simulated/one-tap', ({ world, params }) => {
    const mobile = params.text('mobile')
    return isMobile(mobile) ? ok({ token: oneTapToken(world, mobile) }) : refuse('手机号码不正确')
  }),
  outside('POST', '/simulated/bill', ({ world, params }) => {
    // Looking at the bill changes nothing, so it can be shown any number of times before it is
    // paid.
    const bill = openBill(world, params.text('provider'), params.all.order_info)
    return bill ? ok({ title: bill.title, amount: bill.amount }) : refuse('支付订单无效')
  }),
  outside('POST', '/simulated/pay', ({ world, params }) => {
    const bill = openBill(world, params.text('provider'), params.all.order_info)
    if (!bill) return refuse('支付订单无效')
    // The bill is marked as taken before onPaid runs, so a repeated payment is refused and the
    // order hears of its money once.
    bill.taken = true
    bill.onPaid()
    return ok()
  }),
  outside('POST', '/simulated/places', ({ params }) =>
    ok(placesNear({ latitude: params.number('latitude'), longitude: params.number('longitude') }, params.text('keyword'))),
  ),
  /** What becomes of everything that is sent for review from now on. */
  outside('POST', '/simulated/reviews', ({ world, params }) => {
    // Only a request that carries a refusal changes the verdict. One without it just reads the
    // current one.
    if (params.has('refusal')) verdict(world).refusal = params.text('refusal')
    return ok(verdict(world))
  }),
  outside('POST', '/simulated/messages', ({ world }) => ok(shortMessages(world))),
].map(atRoot)
