/*
 * Loads the user's phone number, has the server price the SKU, and places the order with the query
 * that produced the price on screen. Each settle, whether from loading or from a coupon change,
 * builds its own query and replaces the kept one only if it succeeds and is still the newest.
 * Submit then adds the current phone number to the kept query and moves on to payment.
 */
import { onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import { orderSettle } from '@/api/goods'
import { placeOrder } from '@/api/order'
import type { Id } from '@/api/types/common'
import type { OrderedGoods, OrderQuery, Settlement } from '@/api/types/order'
import { getMyDetails } from '@/api/user-centre'
import { deviceInfo } from '@/phone/device'
import { alert, msg, withLoading } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/answer'
import type { CouponOrder } from '@/shared/coupons/use-order-coupons'
import { isMobile } from '@/shared/login/phone-number'
import { oneAtATime } from '@/shared/use-once'
import { useSession } from '@/store/session'

type Goods = Omit<Settlement, 'detail'> & { detail?: OrderedGoods }

/**
 * Sent as coupon_id to price without any coupon. Leaving the field out is different: then the
 * server may apply one.
 */
const noCoupon = -1

/** Prices one SKU for the person who is logged in, and places the order as it was last priced. */
export function useOrderConfirm(goods_id: Id, sku_id: Id) {
  const page = usePage()
  const session = useSession()
  const phone = ref('')
  const goodsInfo = shallowRef<Goods>()
  /** Why there is nothing to show. */
  const failure = ref('')
  const settling = ref(false)
  const goodsCouponData = reactive<CouponOrder>({ type: 1, goods_id, amount: 0, couponNavsIndex: 1 })

  /** What the last successful settle priced: this is what the order is placed with. */
  let orderQuery = queryFor()
  // The number of the newest settle. A reply whose own number is lower has been overtaken and
  // changes nothing.
  let latest = 0
  let closed = false
  onScopeDispose(() => (closed = true))

  function queryFor(coupon_id?: Id): OrderQuery {
    return {
      goods_id: [{ id: goods_id, sku: sku_id, num: 1 }],
      order_from: deviceInfo().platform === 'ios' ? 4 : 3,
      user_phone: phone.value,
      ...(coupon_id !== undefined && { coupon_id }),
    }
  }

  async function load() {
    failure.value = ''
    try {
      const { data: reply } = await getMyDetails()
      if (reply.status_code !== 0) return fail(reply.message)
      phone.value = reply.data.mobile
      // Comes after the number is set, because the query copies it.
      await settle()
    } catch {
      fail()
    }
  }

  // With goods on screen a failure is a passing message; without them it takes their place.
  function fail(reason?: string) {
    if (goodsInfo.value) msg(reason || noAnswer)
    else failure.value = reason || noAnswer
  }

  async function settle(coupon_id?: Id) {
    const mine = ++latest
    // Built before the wait, so that what is kept later is exactly what was priced.
    const query = queryFor(coupon_id)
    settling.value = true
    try {
      const { data: reply } = await orderSettle({ ...query })
      if (mine !== latest) return
      if (reply.code === 0) keep(query, reply.data)
      else fail(reply.message)
    } catch {
      if (mine === latest) fail()
    } finally {
      if (mine === latest) settling.value = false
    }
  }

  function keep(query: OrderQuery, settlement: Settlement) {
    const applied = settlement.coupons[0]
    // The coupon that the server applied goes into the order: asked without one and answered with
    // 7, it is placed with 7. With none applied the query stays as asked.
    orderQuery = applied ? { ...query, coupon_id: applied.coupons_id } : query
    goodsInfo.value = { ...settlement, detail: settlement.detail[0] }
    goodsCouponData.amount = settlement.total_money
    const { str, canUseStr, canGetStr } = settlement.couponInfo
    // An applied coupon leaves the tab alone. Otherwise 1 stands for usable coupons and 0 for
    // claimable ones.
    if (!str && (canUseStr || canGetStr)) goodsCouponData.couponNavsIndex = canUseStr ? 1 : 0
  }

  async function submit() {
    if (!isMobile(phone.value)) return msg(phone.value ? '手机号格式有误' : '手机号不能为空')
    orderQuery.user_phone = phone.value
    try {
      const { data: reply } = await withLoading(() => placeOrder({ ...orderQuery }), '正在提交订单')
      // Someone who has left the page must not be pulled on to the payment.
      if (closed) return
      if (reply.code !== 0) return msg(reply.message)
      if (reply.data.order_id < 0) return alert({ text: reply.sms })
      page.redirect('/pages/money/pay', { order_id: reply.data.order_id })
    } catch {
      msg(noAnswer)
    }
  }

  // A guest who logs in on the way finds the order ready
  watch(
    () => session.hasLogin,
    (hasLogin) => hasLogin && !goodsInfo.value && void load(),
    { immediate: true },
  )

  return {
    phone,
    goodsInfo,
    failure,
    settling,
    goodsCouponData,
    load,
    submit: oneAtATime(submit),
    useCoupon: (id: Id) => settle(id),
    dropCoupon: () => settle(noCoupon),
  }
}
