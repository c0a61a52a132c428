import { onScopeDispose, ref, watch } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { pay, type PaymentProvider } from '@/phone/payment'
import { alert, hideLoading, msg, showLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/answer'

/** 1 WeChat Pay, 2 Alipay. */
export type PayType = 1 | 2

const providers: Record<PayType, PaymentProvider> = { 1: 'wxpay', 2: 'alipay' }

/** What one pay page does its own way. Each function gets the `data` with which the server answered the payment-order request. */
export interface PaymentOptions<Data> {
  /** Asks the server for the provider's payment order; some endpoints create the order with it. */
  announce: (payType: PayType) => Promise<HttpReply<Reply<Data>>>
  isRefused?: (reply: Reply<Data>) => boolean
  /** What the provider takes, when it is not all of `data`. */
  orderInfo?: (data: Data) => unknown
  /** Asks the server whether it knows of the payment. */
  isPaid: (data: Data) => Promise<boolean>
  /** Opens the page that shows the result. */
  onPaid: (data: Data) => unknown
  /** The provider took no money, or the person cancelled. */
  onFailed?: (data: Data) => Promise<unknown>
  /** Keeps the person from leaving the page while the server has yet to hear of the payment. */
  masked?: boolean
}

const pollEvery = 3000
const longestMask = 60_000

/** Pays one order and waits until the server knows of it. One payment runs at a time, however often the button is tapped. */
export function usePayment<Data>(options: PaymentOptions<Data>) {
  const { announce, isRefused = ({ message }) => message === 'Error', orderInfo = (data) => data, isPaid, onPaid, onFailed, masked } = options
  const page = usePage()
  const payType = ref<PayType>(1)
  /** 1 while the button is free, 0 while a payment is under way. */
  const isDouble = ref<0 | 1>(1)

  let closed = false
  let poll: ReturnType<typeof setInterval> | undefined

  async function confirm() {
    if (!isDouble.value) return
    isDouble.value = 0
    const type = payType.value
    const reply = await announce(type).then(
      ({ data }) => data,
      () => undefined,
    )
    if (closed) return
    if (!reply) {
      isDouble.value = 1
      return msg(noAnswer)
    }
    if (isRefused(reply)) {
      isDouble.value = 1
      return alert({ title: refusalOf(reply), text: String(reply.status_code ?? '') })
    }

    const result = await pay(providers[type], orderInfo(reply.data))
    if (result === 'success') return waitUntilPaid(reply.data)
    isDouble.value = 1
    msg('支付失败')
    await onFailed?.(reply.data).catch(() => {})
  }

  function waitUntilPaid(data: Data) {
    if (closed) return
    if (masked) showLoading({ title: '正在确认支付', limit: longestMask })
    poll = setInterval(async () => {
      const paid = await isPaid(data).catch(() => false)
      if (!paid || !poll) return
      stop()
      whenShown(() => {
        msg('支付成功', 2000, false, 'success')
        onPaid(data)
      })
    }, pollEvery)
  }

  function stop() {
    if (masked && poll) hideLoading()
    clearInterval(poll)
    poll = undefined
  }

  /** The result takes the place of the page on top: that has to be this one. */
  function whenShown(action: () => void) {
    if (page.shown.value) action()
    else watch(page.shown, action, { once: true })
  }

  onScopeDispose(() => {
    closed = true
    stop()
  })

  return { payType, isDouble, confirm }
}

/** Some servers add the reason in words. */
const refusalOf = (reply: Reply & { sms?: string }) => reply.sms ?? '暂时无法支付'
