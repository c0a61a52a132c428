import { onScopeDispose, reactive } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { CampaignOrder, ProviderOrder } from '@/api/types/order'
import { pay, type PaymentProvider } from '@/phone/payment'
import { alert, hideLoading, msg, showLoading } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { heard, noAnswer } from '@/shared/changes/answer'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'
import {
  askEvery,
  awaitedBy,
  awaitPayment,
  fingerprintOf,
  followPayments,
  lastPayment,
  forgetPayment,
  tellPayment,
  type AwaitedPayment,
  type ListedOrder,
} from './awaited-payments'
import { readPayment, type PaymentOutcome, type PaymentKind } from './payment-state'

/** 1 WeChat Pay, 2 Alipay. */
export type PayType = 1 | 2

const providers: Record<PayType, PaymentProvider> = { 1: 'wxpay', 2: 'alipay' }

/** Of a refusal people are told the `status_code`. */
type Announcement = Reply<ProviderOrder | Partial<CampaignOrder> | null> & { status_code?: number; sms?: string }

/** What one pay page does its own way. */
export interface PaymentOptions {
  /** How the server is asked whether it knows of the payment. */
  kind: PaymentKind
  /** The order, where it exists before the payment, with its `tabType` if it is one of "我的订单". Otherwise the reply to `announce` tells its id. */
  order?: Pick<ListedOrder, 'id'> & Partial<ListedOrder>
  /** Asks the server for the provider's payment order; some endpoints create the order with it. */
  announce: (payType: PayType) => Promise<HttpReply<Announcement>>
  isRefused?: (reply: Announcement, payType: PayType) => boolean
  /** The page that shows the result. */
  result: (order_id: Id, outcome: PaymentOutcome) => Address
  /** How the pay page gives way to it, by its own navigation: another page may lie over it by then. Otherwise by `redirect`. */
  giveWay?: (...result: Address) => unknown
  /** The provider took no money, or the person cancelled. */
  onFailed?: (order_id: Id) => Promise<unknown>
  /** Keeps the person from leaving the page while the server has yet to hear of the payment. */
  masked?: boolean
}

export interface Payment {
  payType: PayType
  /** 1 while the button is free, 0 while a payment is under way. */
  readonly isDouble: 0 | 1
  /** What the person waits for, in words; empty while the button is free. */
  waitsFor: string
  changePayType: (type: PayType) => void
  confirm: () => Promise<void>
}

const longestMask = 60_000
/** How often the server is asked after a payment that seems to have failed: the provider's answer may have got lost. */
const asksAfterFailure = 5

/**
 * Pays one order and waits until the server knows of it. One payment runs at a time, however often the button is tapped.
 * Whoever leaves the page once the provider has the money is led to the result from wherever they are by then, and
 * whoever finds the page again after a reload goes on waiting there.
 */
export function usePayment({ kind, order, announce, isRefused = saysError, result, giveWay, onFailed, masked }: PaymentOptions): Payment {
  const page = usePage()
  const session = useSession()
  /** The order of the last attempt. */
  let order_id = order?.id
  let closed = false
  /** The server answered the latest question about the payment. */
  let isHeard = false
  let timer: ReturnType<typeof setInterval> | undefined

  const attempt = fingerprintOf(page)

  const payment: Payment = reactive({
    payType: useKept<PayType>('way to pay', 1),
    waitsFor: '',
    get isDouble(): 0 | 1 {
      return this.waitsFor ? 0 : 1
    },
    changePayType: (type: PayType) => void (payment.payType = type),
    confirm,
  })

  async function confirm() {
    if (!payment.isDouble) return
    payment.waitsFor = '正在发起支付'
    stopAsking()
    // Where each payment creates an order, the money must not be taken for another one after a restart
    order_id ??= lastPayment(session.userInfo.id, attempt)?.order_id
    if (!order) {
      if (await showIfPaid()) return
      // Another order would be paid as well
      if (!isHeard) return fail(false)
    }

    const type = payment.payType
    const reply = await heard(announce(type))
    if (closed) return
    if (!reply || !hasOrder(reply) || isRefused(reply, type)) return refuse(reply)

    const { pay_data, ...created } = isCampaignOrder(reply.data, !order) ? reply.data : { pay_data: reply.data }
    order_id = created.order_id ?? order_id
    const payer = session.userInfo.id
    const note = (isTaken: boolean) => order_id !== undefined && awaitPayment(payer, awaited(order_id, isTaken))
    // Before the provider's app covers this one: phones may end it meanwhile
    note(false)
    const answer = pay_data ? await pay(providers[type], pay_data) : 'failure'
    payment.waitsFor = '正在确认支付结果'
    // The server hears of the money a moment after the provider has it. Another try would be an order of its own, and paid as well
    if (answer === 'unknown' || (answer === 'failure' && !order)) await wait(askEvery)
    if (answer === 'success') {
      note(true)
      waitUntilPaid()
    } else if (!(await showIfPaid())) {
      const isCertain = answer === 'cancel' || (answer === 'failure' && isHeard)
      // Providers have said "failure" and taken the money: whoever comes back later must not pay for a second order
      if (isCertain && (order || answer === 'cancel')) forgetPayment(payer, attempt)
      fail(isCertain)
    }
  }

  const awaited = (order_id: Id, isTaken: boolean): AwaitedPayment => ({
    kind,
    order_id,
    tabType: order?.tabType,
    of: attempt,
    isTaken,
    results: { paid: result(order_id, 'paid'), returned: result(order_id, 'returned') },
    at: Date.now(),
  })

  async function refuse(reply: Announcement | undefined) {
    if (reply && (await showIfPaid())) return
    payment.waitsFor = ''
    if (!reply) return msg(noAnswer)
    // The login comes by itself
    if (reply.code === 401) return
    void alert({ title: reasonOf(reply), text: String(reply.status_code || reply.code || '') })
    keepAsking(asksAfterFailure)
  }

  /** Where neither the provider nor the server could be heard, the money may be taken. */
  function fail(isCertain: boolean) {
    payment.waitsFor = ''
    if (isCertain && order_id !== undefined) void onFailed?.(order_id).catch(() => {})
    if (closed) return followPayments()
    msg(isCertain ? '支付失败' : '网络异常，暂时不知道是否支付成功')
    keepAsking(asksAfterFailure)
  }

  function waitUntilPaid() {
    if (closed) return followPayments()
    payment.waitsFor = '正在确认支付结果'
    if (masked) showLoading({ title: '正在确认支付', limit: longestMask })
    keepAsking()
  }

  function keepAsking(times = Infinity) {
    stopAsking()
    const mine = setInterval(async () => {
      await showIfPaid(() => mine === timer)
      if (isHeard && --times <= 0) clearInterval(mine)
    }, askEvery)
    timer = mine
  }

  function stopAsking() {
    clearInterval(timer)
    timer = undefined
  }

  async function showIfPaid(isWanted = () => true): Promise<boolean> {
    // Without an order there is nothing to hear of
    isHeard = true
    const known = order_id === undefined ? undefined : await readPayment(kind, order_id).catch(() => void (isHeard = false))
    if (!known || !isWanted()) return false
    // Whoever left is led there by those who follow the payment
    if (closed) return true
    stopAsking()
    forgetPayment(session.userInfo.id, attempt)
    if (masked) hideLoading()
    if (page.shown.value) tellPayment(known)
    ;(giveWay ?? page.redirect)(...result(order_id!, known.outcome))
    return true
  }

  /** The page was loaded anew, or opened again, before the server knew. */
  function goOn() {
    const former = awaitedBy(session.userInfo.id).find(({ of }) => of === attempt)
    if (!former) return
    order_id = former.order_id
    if (former.isTaken) waitUntilPaid()
    else keepAsking(asksAfterFailure)
    const first = timer
    void showIfPaid(() => timer === first)
  }
  goOn()

  onScopeDispose(() => {
    closed = true
    if (masked && timer && !payment.isDouble) hideLoading()
    stopAsking()
    followPayments()
  })

  return payment
}

const saysError = ({ message }: Announcement) => message === 'Error'

/** What a provider takes comes unread, and so does the [] that some servers write where there is none. */
const hasOrder = (reply: Announcement): reply is Announcement & { data: ProviderOrder | Partial<CampaignOrder> } =>
  !!reply.data && (typeof reply.data === 'string' || Object.keys(reply.data).length > 0)

/** Endpoints that create the order answer with its id, and the provider's part beside it. Either may be missing. A provider's part may name the order that exists. */
const isCampaignOrder = (data: ProviderOrder | Partial<CampaignOrder>, isNew: boolean): data is Partial<CampaignOrder> =>
  typeof data === 'object' && ('pay_data' in data || (isNew && 'order_id' in data))

/** Some servers add the reason in words. */
const reasonOf = ({ sms, message }: Announcement) => sms || (message !== 'Error' && message) || '暂时无法支付'

/** The endpoints of campaigns, which create the order: they count the ways of paying from the other end, and refuse in two ways. */
export const campaignPayment = {
  typeOf: (payType: PayType): PayType => (payType === 1 ? 2 : 1),
  isRefused: (reply: Announcement, payType: PayType) => (payType === 1 ? reply.code !== 0 : saysError(reply)),
}
