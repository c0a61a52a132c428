import { computed, onScopeDispose, reactive, toRef, watch } from 'vue'
import { myOrders } from '@/api/order'
import type { HttpReply, Reply } from '@/api/request'
import { isSameId } from '@/api/same-id'
import type { Decimal, Id } from '@/api/types/common'
import type { CouponSummary, OrderedGoods } from '@/api/types/order'
import { getMyDetails } from '@/api/user-centre'
import { alert, confirm, msg, withLoading } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { inTime, noResult } from '@/shared/changes/answer'
import { inAnyState } from '@/shared/changes/in-any-state'
import { useChange } from '@/shared/changes/use-change'
import { useOnce } from '@/shared/changes/use-once'
import type { CouponOrder } from '@/shared/coupons/use-order-coupons'
import { isMobile } from '@/shared/login/phone-number'
import { useDraft } from '@/shared/forms/use-draft'
import { useRecord } from '@/shared/loading/use-record'
import { toCents } from '@/shared/money/money'
import { useSession } from '@/store/session'

/** What every priced order has; the rest is the page's. */
export interface PricedOrder {
  total_money: Decimal
  need_pay?: Decimal
  couponInfo: CouponSummary
  /** The coupons that the price counts on. */
  coupons?: { coupons_id: Id }[]
  detail?: Partial<OrderedGoods>[]
  /** The person's number, where the price comes with it. */
  user_mobile?: string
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
  price: (wish: OrderWish) => Promise<HttpReply<Reply<Priced>>>
  /** Nothing is priced without the person's number. */
  needsPhone?: boolean
  place: (wish: OrderWish) => Promise<HttpReply<Reply<Placed> & { sms?: string }>>
  /** The pay page, which takes the place of this one. `shown_money` is what people have read here. */
  payPage: (placed: { order_id: number; need_pay?: Decimal; shown_money?: Decimal }) => Address
}

const noCoupon = -1
/** Tabs of "我的订单", in the app and on the server. An order without a deposit can be used at once. */
const tabs = { all: 0, unpaid: 1, toUse: 2 }
const allOrders: Address = ['/pages/order/order', { state: tabs.all }]

/** Orders name no variant, only what it costs. */
const isSamePrice = (one?: Partial<OrderedGoods>, other?: Partial<OrderedGoods>) =>
  !one?.goods_price || !other?.goods_price || toCents(one.goods_price) === toCents(other.goods_price)

const idOf = ({ data }: Reply<Placed>) => data?.order_id ?? data?.id

/**
 * Prices an order for the person who is logged in, and places it as it was last priced. It belongs inside
 * `MembersOnly`: the next person gets one of their own.
 */
export function useOrderConfirm<Priced extends PricedOrder>({ type, goods_id, price, needsPhone, place, payPage }: OrderConfirmOptions<Priced>) {
  const page = usePage()
  const session = useSession()
  const buyer = session.userInfo.id
  const phone = toRef(
    useDraft(() => ({ phone: '' })),
    'phone',
  )
  const coupon_id = useKept<Id | undefined>('coupon', undefined)

  /** It may still be on its way when the price is there. */
  let number: Promise<unknown> | undefined
  /** The person's own number, unless another one was typed meanwhile. */
  async function askPhone() {
    const mine = await getMyDetails()
    phone.value ||= mine.data.data?.mobile ?? ''
    return mine
  }

  const record = useRecord(
    async () => {
      if (needsPhone && !phone.value) {
        const mine = await askPhone()
        if (mine.data.code !== 0 || !mine.data.data) return { ...mine, data: { ...mine.data, data: null } }
      }
      const wish: OrderWish = { phone: phone.value, ...(coupon_id.value !== undefined && { coupon_id: coupon_id.value }) }
      const reply = await price(wish)
      const priced = reply.data.data
      phone.value ||= priced?.user_mobile ?? ''
      if (priced && !phone.value) number = askPhone().catch(() => {})
      // What the server applied is what the order is placed with
      return { ...reply, data: { ...reply.data, data: priced && { ...priced, coupon: priced.coupons?.[0]?.coupons_id ?? wish.coupon_id } } }
    },
    { once: true },
  )

  async function priceWith(coupon: Id | undefined) {
    coupon_id.value = coupon
    await record.load()
    if (record.state !== 'ready') msg(record.failure)
  }

  let closed = false
  onScopeDispose(() => (closed = true))

  /** Whoever left while the order was on its way hears of it where they are, and can go there. */
  async function offer(address: Address, text: string, confirmText: string) {
    if (session.userInfo.id !== buyer || !(await confirm({ text, confirmText, cancelText: '知道了' }))) return
    if (closed) push(...address)
    else page.redirect(...address)
  }
  const offerOrders = () => offer(allOrders, '没有收到下单结果，订单可能已经生成', '查看订单')

  const { run: send } = useChange({
    rule: 'adds',
    mask: '正在提交订单',
    // Another number or coupon makes no other order of it
    send() {
      const coupon = record.data?.coupon
      return place({ phone: phone.value, ...(coupon !== undefined && { coupon_id: coupon }) })
    },
    accepts: (reply) => reply.code === 0 && !(Number(idOf(reply)) < 0),
    list: () => inAnyState([tabs.unpaid, tabs.toUse], (type) => myOrders({ type, page: 1, limit: 20 })),
    // Clinics and shops count their orders apart
    rowKey: ({ tabType, id }) => `${tabType} ${id}`,
    isIt: ({ tabType, detail }) => tabType === type - 1 && isSameId(detail?.[0]?.goods_id, goods_id) && isSamePrice(detail?.[0], record.data?.detail?.[0]),
    done({ reply, row }) {
      const order_id = Number(row?.id ?? (reply && idOf(reply)))
      // An order that was accepted without its number exists as well
      if (Number.isNaN(order_id)) return offerOrders()
      const address = payPage({ order_id, need_pay: row?.need_pay ?? reply?.data?.need_pay, shown_money: record.data?.need_pay })
      return closed ? offer(address, '订单已生成，请在60分钟内完成支付', '去支付') : page.redirect(...address)
    },
    failed({ reply, words }) {
      if (!reply) return words === noResult ? offerOrders() : msg(words)
      if (reply.code === 0) return alert({ text: reply.data?.sms || reply.sms || words })
      msg(words)
      // Another order may have taken the coupon meanwhile: then this price can't be had any more
      const coupon = record.data?.coupon
      if (coupon !== undefined && coupon !== noCoupon) void priceWith(undefined)
    },
  })

  const isPricing = () => record.state === 'loading'
  const untilPriced = () => new Promise<void>((resolve) => watch(isPricing, (still) => still || resolve(), { immediate: true }))

  const { busy, run: submit } = useOnce(async () => {
    // A tap right after another coupon was chosen means the order with that one
    if (isPricing()) {
      await untilPriced()
      if (closed || record.state !== 'ready') return
    }
    if (!phone.value) await withLoading(async () => number && inTime(number))
    if (closed) return
    if (!isMobile(phone.value)) return msg(phone.value ? '手机号格式有误' : '手机号不能为空')
    await send()
  })

  return reactive({
    phone,
    record,
    /** The last price that was had. */
    goodsInfo: computed(() => record.data),
    /** What the coupon sheet is for, and the tab that it opens on. */
    goodsCouponData: computed((): CouponOrder => {
      const { total_money: amount = 0, couponInfo } = record.data ?? {}
      return { type, goods_id, amount, couponNavsIndex: !couponInfo?.canUseStr && couponInfo?.canGetStr ? 0 : 1 }
    }),
    submit,
    /** Somebody has tapped, and waits for the price. */
    isAwaited: computed(() => busy.value && isPricing()),
    useCoupon: (id: Id) => priceWith(id),
    dropCoupon: () => priceWith(noCoupon),
    /** For who has claimed coupons since. */
    priceAgain: () => priceWith(coupon_id.value),
  })
}

export type OrderConfirm = ReturnType<typeof useOrderConfirm<PricedOrder>>
