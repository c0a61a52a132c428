import { randomBytes } from 'node:crypto'
import { atRoot, post, type Endpoint } from '../frame/endpoints'
import { ok, refuse } from '../frame/reply'
import { isMobile } from '../records/accounts'
import { placesNear } from '../records/places'
import { minute } from '../records/times'
import { perWorld, type World } from '../world'

/** The outside services that a phone talks to by itself: social networks, the carrier, payment providers, the map, SMS. */

type SocialProvider = 'weixin' | 'qq' | 'sinaweibo'
type PaymentProvider = 'wxpay' | 'alipay'

export interface SocialIdentity {
  type: SocialProvider
  open_id: string
  /** WeChat only. */
  unionid?: string
  name: string
  /** A path under the image base. */
  avatar: string
}

interface Bill {
  title: string
  /** In yuan. */
  amount: number
  /** Runs once, when the provider has taken the money. */
  onPaid: () => void
}

interface Payment extends Bill {
  provider: PaymentProvider
  taken: boolean
}

export interface ShortMessage {
  mobile: string
  text: string
  /** Milliseconds. */
  time: number
}

const services = perWorld(() => ({
  identities: new Map<string, { identity: SocialIdentity; until: number }>(),
  oneTapNumbers: new Map<string, string>(),
  payments: new Map<string, Payment>(),
  messages: [] as ShortMessage[],
}))

const secret = () => randomBytes(18).toString('base64url')

// Social networks

const providers: Record<string, { type: SocialProvider; name: string } | undefined> = {
  weixin: { type: 'weixin', name: '微信用户' },
  qq: { type: 'qq', name: 'QQ用户' },
  sinaweibo: { type: 'sinaweibo', name: '微博用户' },
}
const people = [
  { id: 1, name: '晚风有点甜', avatar: 'avatar/social-1.jpg' },
  { id: 2, name: '柠檬不加冰', avatar: 'avatar/social-2.jpg' },
]
const tokenLife = 30 * minute

/** Whom the provider vouches for with this token, if it issued it. */
export function identityOfToken(world: World, token: string): SocialIdentity | undefined {
  const issued = services(world).identities.get(token)
  return issued && issued.until > world.now() ? issued.identity : undefined
}

function identify(type: SocialProvider, newName: string, personId: number): SocialIdentity {
  const person = people.find(({ id }) => id === personId)
  const mark = person?.id ?? secret()
  return {
    type,
    open_id: `${type}-${mark}`,
    ...(type === 'weixin' && { unionid: `union-${mark}` }),
    name: person?.name ?? newName,
    avatar: person?.avatar ?? `avatar/${mark}.jpg`,
  }
}

// The carrier

/** The number behind a one-tap token, or empty. A token is good for one use. */
export function numberOfOneTapToken(world: World, token: string): string {
  const { oneTapNumbers } = services(world)
  const mobile = oneTapNumbers.get(token) ?? ''
  oneTapNumbers.delete(token)
  return mobile
}

export function deliverSms(world: World, mobile: string, text: string) {
  const { messages } = services(world)
  messages.unshift({ mobile, text, time: world.now() })
  messages.length = Math.min(messages.length, 50)
}

// Payment providers

/** Announces a payment to its provider. The answer is the order info that the app hands to the provider's own app. */
export function newPayment(world: World, provider: PaymentProvider, bill: Bill): Record<string, unknown> | string {
  const id = secret()
  services(world).payments.set(id, { ...bill, provider, taken: false })
  return provider === 'wxpay'
    ? { prepayid: id, package: 'Sign=WXPay', timestamp: Math.floor(world.now() / 1000) }
    : new URLSearchParams({ out_trade_no: id, total_amount: bill.amount.toFixed(2) }).toString()
}

function paymentOf(world: World, provider: string, orderInfo: unknown): Payment | undefined {
  const id =
    typeof orderInfo === 'string'
      ? new URLSearchParams(orderInfo).get('out_trade_no')
      : (orderInfo as { prepayid?: unknown } | undefined)?.prepayid
  const payment = services(world).payments.get(String(id))
  return payment?.provider === provider ? payment : undefined
}

export const simulated: Endpoint[] = [
  post('/simulated/people', () => ok(people)),
  post('/simulated/identity', ({ world, params }) => {
    const provider = providers[params.text('type')]
    if (!provider) return refuse('不支持的登录方式')
    const identity = identify(provider.type, provider.name, params.number('person'))
    const provider_token = secret()
    services(world).identities.set(provider_token, { identity, until: world.now() + tokenLife })
    return ok({ ...identity, provider_token })
  }),
  post('/simulated/one-tap', ({ world, params }) => {
    const mobile = params.text('mobile')
    if (!isMobile(mobile)) return refuse('手机号码不正确')
    const token = secret()
    services(world).oneTapNumbers.set(token, mobile)
    return ok({ token })
  }),
  post('/simulated/bill', ({ world, params }) => {
    const payment = paymentOf(world, params.text('provider'), params.all.order_info)
    return payment && !payment.taken ? ok({ title: payment.title, amount: payment.amount }) : refuse('支付订单无效')
  }),
  post('/simulated/pay', ({ world, params }) => {
    const payment = paymentOf(world, params.text('provider'), params.all.order_info)
    if (!payment || payment.taken) return refuse('支付订单无效')
    payment.taken = true
    payment.onPaid()
    return ok()
  }),
  post('/simulated/places', ({ params }) =>
    ok(placesNear({ latitude: params.number('latitude'), longitude: params.number('longitude') }, params.text('keyword'))),
  ),
  post('/simulated/messages', ({ world }) => ok(services(world).messages)),
].map(atRoot)
