import { computed, onScopeDispose, reactive, ref, toRef } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Decimal, Id } from '@/api/types/common'
import type { CouponSummary } from '@/api/types/order'
import { getMyDetails } from '@/api/user-centre'
import { networkType } from '@/phone/network'
import { alert, confirm, msg, withLoading } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { noAnswer } from '@/shared/changes/answer'
import type { CouponOrder } from '@/shared/coupons/use-order-coupons'
import { isMobile } from '@/shared/login/phone-number'
import { useDraft } from '@/shared/forms/use-draft'
import { useOnce } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'
import { useSession } from '@/store/session'

/** What every priced order has; the rest is the page's. */
export interface PricedOrder {
  total_money: Decimal
  couponInfo: CouponSummary
  /** The coupons that the price counts on. */
  coupons?: { coupons_id: Id }[]
}

/** What an order is priced and placed for. Without a `coupon_id` the server chooses one; -1 is none. */
export interface OrderWish {
  phone: string
  coupon_id?: Id
}

/** A negative id is a refusal, with its reason in `sms`. */
type Placed = { order_id?: number; id?: number; sms?: string; need_pay?: Decimal }

export interface OrderConfirmOptions<Priced extends PricedOrder> {
  /** 1 a clinic's goods, 2 a local shop's service. */
  type: CouponOrder['type']
  goods_id: Id
  settle: (wish: OrderWish) => Promise<HttpReply<Reply<Priced>>>
  place: (wish: OrderWish) => Promise<HttpReply<Reply<Placed> & { sms?: string }>>
  /** The pay page, which takes the place of this one. */
  payPage: (placed: { order_id: number; need_pay?: Decimal }) => Address
}

const noCoupon = -1
const unpaidOrders: Address = ['/pages/order/order', { state: 1 }]

/**
 * Prices an order for the person who is logged in, and places it as it was last priced. It belongs inside
 * `MembersOnly`: the next person gets one of their own.
 */
export function useOrderConfirm<Priced extends PricedOrder>({ type, goods_id, settle, place, payPage }: OrderConfirmOptions<Priced>) {
  const page = usePage()
  const session = useSession()
  const buyer = session.userInfo.id
  const phone = toRef(
    useDraft(() => ({ phone: '' })),
    'phone',
  )
  let coupon_id: Id | undefined

  const record = useRecord(async () => {
    if (!phone.value) {
      const mine = await getMyDetails()
      if (mine.data.status_code !== 0 || !mine.data.data) return { ...mine, data: { ...mine.data, data: null } }
      phone.value = mine.data.data.mobile
    }
    const wish: OrderWish = { phone: phone.value, ...(coupon_id !== undefined && { coupon_id }) }
    const reply = await settle(wish)
    const priced = reply.data.data
    // What the server applied is what the order is placed with
    return { ...reply, data: { ...reply.data, data: priced && { ...priced, coupon: priced.coupons?.[0]?.coupons_id ?? wish.coupon_id } } }
  })

  async function settleWith(coupon: Id | undefined) {
    coupon_id = coupon
    await record.load()
    if (record.state === 'failed') msg(record.failure)
  }

  /** An order was sent and nobody knows whether it arrived. */
  const isLost = ref(false)
  /** The question about it is open. */
  const asksAboutLost = ref(false)

  let closed = false
  onScopeDispose(() => (closed = true))

  /** Whoever left while the order was on its way hears of it where they are, and can go there. */
  async function tellElsewhere(text: string, confirmText: string, address: Address) {
    if (session.userInfo.id === buyer && (await confirm({ text, confirmText, cancelText: '知道了' }))) push(...address)
  }

  async function submit() {
    if (record.state === 'loading') return
    if (!isMobile(phone.value)) return msg(phone.value ? '手机号格式有误' : '手机号不能为空')
    if (isLost.value) return void (asksAboutLost.value = true)
    await send()
  }

  async function send() {
    const coupon = record.data?.coupon
    if ((await networkType()) === 'none') return msg(noAnswer)
    const reply = await withLoading(() => place({ phone: phone.value, ...(coupon !== undefined && { coupon_id: coupon }) }), '正在提交订单').then(
      ({ data }) => data,
      () => undefined,
    )
    const { order_id = reply?.data?.id, need_pay, sms = reply?.sms } = reply?.data ?? {}
    isLost.value = asksAboutLost.value = false
    if (reply && reply.code !== 0) {
      msg(reply.message || noAnswer)
      // Another order may have taken the coupon meanwhile: then this price can't be had any more
      if (coupon !== undefined && coupon !== noCoupon && reply.status_code !== 401) void settleWith(undefined)
    }
    // An order that was accepted without its number exists as well
    else if (order_id === undefined) {
      isLost.value = asksAboutLost.value = true
      if (closed) void tellElsewhere('没有收到下单结果，订单可能已经生成', '查看待付款', unpaidOrders)
    } else if (order_id < 0) void alert({ text: sms })
    else if (closed) void tellElsewhere('订单已生成，请在60分钟内完成支付', '去支付', payPage({ order_id, need_pay }))
    else page.redirect(...payPage({ order_id, need_pay }))
  }

  const { busy, run } = useOnce((work: () => Promise<unknown>) => work())

  return reactive({
    phone,
    record,
    /** The last price that was had. */
    goodsInfo: computed(() => record.data),
    busy,
    /** What the coupon sheet is for, and the tab that it opens on. */
    goodsCouponData: computed((): CouponOrder => {
      const { total_money: amount = 0, couponInfo } = record.data ?? {}
      return { type, goods_id, amount, couponNavsIndex: !couponInfo?.canUseStr && couponInfo?.canGetStr ? 0 : 1 }
    }),
    asksAboutLost,
    closeQuestion: () => void (asksAboutLost.value = false),
    submit: () => run(submit),
    /** Sends the order again, though the first one may have arrived. */
    submitAgain: () => run(send),
    toUnpaid: () => page.redirect(...unpaidOrders),
    useCoupon: (id: Id) => settleWith(id),
    dropCoupon: () => settleWith(noCoupon),
    /** For who has claimed coupons since. */
    settleAgain: () => settleWith(coupon_id),
  })
}

export type OrderConfirm = ReturnType<typeof useOrderConfirm<PricedOrder>>
