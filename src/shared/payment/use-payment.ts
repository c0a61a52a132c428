import { onScopeDispose, reactive } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { CampaignOrder, PaymentState, ProviderOrder } from '@/api/types/order'
import { isTyping } from '@/phone/keyboard'
import { pay, type PaymentProvider } from '@/phone/payment'
import { alert, hideLoading, msg, showLoading } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { push } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { heard, noAnswer } from '@/shared/changes/answer'
import { doubtsOf, fingerprint } from '@/shared/changes/doubts'
import { orderStatus } from '@/shared/orders/order-state'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'
import { awaitPayment, isWatched, settlePayment, type ListedOrder } from './awaited-payments'

/** 1 WeChat Pay, 2 Alipay. */
export type PayType = 1 | 2

const providers: Record<PayType, PaymentProvider> = { 1: 'wxpay', 2: 'alipay' }

type Outcome = 'paid' | 'returned'

type Announcement = Reply<ProviderOrder | CampaignOrder | null>

/** What one pay page does its own way. */
export interface PaymentOptions {
  /** The order, where it exists before the payment, with its `tabType` if it is one of "我的订单". Otherwise the reply to `announce` tells its id. */
  order?: Pick<ListedOrder, 'id'> & Partial<ListedOrder>
  /** Asks the server for the provider's payment order; some endpoints create the order with it. */
  announce: (payType: PayType) => Promise<HttpReply<Announcement>>
  isRefused?: (reply: Announcement, payType: PayType) => boolean
  /** Asks the server whether it knows of the payment. */
  readOrder: (order_id: Id) => Promise<HttpReply<Reply<Partial<PaymentState> | null>>>
  /**
   * The page that shows the result. "returned": nothing was bought, the money came too late and goes back. The person
   * knows already.
   */
  result: (order_id: Id, outcome: Outcome) => Address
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

const askEvery = 3000
/** After that long nobody asks any more who has left, and the order can be paid again: the server refuses if it was. */
const patience = 10 * 60_000
const longestMask = 60_000
/** How often the server is asked after a payment that seems to have failed: the provider's answer may have got lost. */
const doubts = 5

/**
 * Pays one order and waits until the server knows of it. One payment runs at a time, however often the button is tapped.
 * Whoever leaves the page once the provider has the money is led to the result from wherever they are by then.
 */
export function usePayment({ order, announce, isRefused = saysError, readOrder, result, giveWay, onFailed, masked }: PaymentOptions): Payment {
  const page = usePage()
  const session = useSession()
  const listed = order?.tabType === undefined ? undefined : (order as ListedOrder)
  /** The order of the last attempt. */
  let order_id = order?.id
  let closed = false
  /** The provider has the money of an attempt that the server has yet to hear of, or may have it. */
  let isTaken = false
  /** The server answered the latest question about the payment. */
  let isHeard = false
  let timer: ReturnType<typeof setInterval> | undefined

  /** Where each payment creates an order, the phone keeps the last one: after a restart the money must not be taken for another. */
  const attempt = fingerprint(['payment', page.path, page.query, page.handed])
  const attempts = () => (order ? undefined : doubtsOf(session.userInfo.id))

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
    order_id ??= attempts()?.find(attempt)?.known[0] as Id | undefined
    if (!order && (await showIfPaid())) return

    const type = payment.payType
    const reply = await heard(announce(type))
    if (closed) return
    if (!reply?.data || isRefused(reply, type)) return refuse(reply)

    const { pay_data, ...created }: Partial<CampaignOrder> = isCampaignOrder(reply.data) ? reply.data : { pay_data: reply.data }
    order_id = created.order_id ?? order_id
    attempts()?.add({ of: attempt, known: [order_id], at: Date.now() })
    const result = await pay(providers[type], pay_data)
    payment.waitsFor = '正在确认支付结果'
    // The server hears of the money a moment after the provider has it
    if (result === 'unknown') await wait(askEvery)
    if (result === 'success') waitUntilPaid()
    else if (!(await showIfPaid())) fail(result === 'cancel' || (result === 'failure' && isHeard))
  }

  async function refuse(reply: Announcement | undefined) {
    if (reply && (await showIfPaid())) return
    payment.waitsFor = ''
    if (!reply) return msg(noAnswer)
    // The login comes by itself
    if (reply.status_code === 401) return
    void alert({ title: reasonOf(reply), text: String(reply.status_code || '') })
    keepAsking(doubts)
  }

  /** Where neither the provider nor the server could be heard, the money may be taken. */
  function fail(isCertain: boolean) {
    payment.waitsFor = ''
    isTaken = !isCertain
    if (isCertain && order_id !== undefined) void onFailed?.(order_id).catch(() => {})
    if (closed) return isTaken && leave()
    msg(isCertain ? '支付失败' : '网络异常，暂时不知道是否支付成功')
    keepAsking(doubts)
  }

  function waitUntilPaid() {
    // Whoever leaves before the server knows finds the order waiting, not asking for money
    if (listed) awaitPayment(listed)
    isTaken = true
    if (closed) return leave()
    if (masked) showLoading({ title: '正在确认支付', limit: longestMask })
    keepAsking()
  }

  function keepAsking(times = Infinity, mayAsk = () => true) {
    stopAsking()
    const mine = setInterval(async () => {
      if (!mayAsk()) return
      await showIfPaid(() => mine === timer)
      if (isHeard && --times <= 0) clearInterval(mine)
    }, askEvery)
    timer = mine
  }

  function stopAsking() {
    clearInterval(timer)
    timer = undefined
  }

  /** What the server knows of the payment; nothing while it knows of none. */
  async function readPayment(): Promise<{ outcome: Outcome; note?: string } | undefined> {
    // Without an order there is nothing to hear of
    isHeard = true
    if (order_id === undefined) return undefined
    const reply = await readOrder(order_id).catch(() => undefined)
    isHeard = !!reply
    const read = reply?.data.data
    if (Number(read?.is_pay) !== 1) return undefined
    return { outcome: read?.order_status === orderStatus.refund ? 'returned' : 'paid', note: read?.note }
  }

  async function showIfPaid(isWanted = () => true): Promise<boolean> {
    const known = await readPayment()
    if (!known || !isWanted()) return false
    stopAsking()
    isTaken = false
    attempts()?.settle(attempt)
    // A page that shows the order has the result itself
    const isInSight = closed && !!listed && isWatched()
    if (listed) settlePayment(listed)
    if (masked && !closed) hideLoading()
    if (closed || page.shown.value) {
      if (known.outcome === 'paid') msg('支付成功', 2000, false, 'success')
      else msg(`${known.note || '订单已关闭'}，款项将原路退回`, 2500)
    }
    const address = result(order_id!, known.outcome)
    if (!closed) (giveWay ?? page.redirect)(...address)
    else if (!isInSight) push(...address)
    return true
  }

  /** The question goes on without its page, for the same person, and waits while they type. */
  function leave() {
    const payer = session.access_token
    const until = Date.now() + patience
    keepAsking(Infinity, () => {
      if (session.access_token === payer && Date.now() < until) return !isTyping()
      stopAsking()
      if (listed) settlePayment(listed)
      return false
    })
  }

  onScopeDispose(() => {
    closed = true
    if (masked && timer && !payment.isDouble) hideLoading()
    if (isTaken) leave()
    else stopAsking()
  })

  return payment
}

const saysError = ({ message }: Announcement) => message === 'Error'

/** Endpoints that create the order answer with its id, and the provider's part beside it. */
const isCampaignOrder = (data: ProviderOrder | CampaignOrder): data is CampaignOrder => typeof data === 'object' && 'pay_data' in data

/** Some servers add the reason in words. */
const reasonOf = ({ sms, message }: Announcement & { sms?: string }) => sms || (message !== 'Error' && message) || '暂时无法支付'

/** The endpoints of campaigns, which create the order: they count the ways of paying from the other end, and refuse in two ways. */
export const campaignPayment = {
  typeOf: (payType: PayType): PayType => (payType === 1 ? 2 : 1),
  isRefused: (reply: Announcement, payType: PayType) => (payType === 1 ? reply.code !== 0 : saysError(reply)),
}
