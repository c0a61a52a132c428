import type { Decimal } from '@/api/types/common'
import type { HospitalOrder, OrderedGoods, ServiceOrder } from '@/api/types/order'
import { dateText, timeOf } from '@/shared/time/dates'
import { printCents, toCents } from '@/shared/money/money'
import { orderStatus, refundTip, type OrderRecord } from '@/shared/orders/order-state'

/** A sum with what stands beside it. */
export interface Sum {
  label: string
  amount?: Decimal
  note?: string
  /** Not all of it was to be paid. */
  reduced?: boolean
}

/** The orders of clinics and of local shops come in two shapes. This is the one that the page shows. */
export type ShownOrder = OrderRecord & {
  isClosed: boolean
  goods?: OrderedGoods
  /** Heads the order code, or the refund. */
  order_title: string
  verify_code: string
  validity: string
  merchant: { name: string; address: string }
  /** Local shops only. */
  store_id?: ServiceOrder['store_id']
  sums: Sum[]
  /** The sums that stand beside the button. */
  total: Sum[]
  /** What a coupon took off, in words: "（已优惠¥80）". */
  discount: string
  /** What is due in the app, without that. */
  need_pay: HospitalOrder['need_pay']
  created_at: string
  order_no: string
  user_phone: string
  /** What else there is to know, for example that money went back. */
  note: string
}

const day = 86_400_000
const timeToUse = 90 * day

const validUntil = (created_at: string) => (created_at ? dateText(timeOf(created_at) + timeToUse) : '')

const common = ({ need_pay, couponStr = '', created_at, order_no, user_phone, note = '', verify }: HospitalOrder | ServiceOrder) => ({
  need_pay,
  discount: couponStr,
  created_at,
  order_no,
  user_phone,
  note,
  verify_code: verify?.verify_code ?? '',
})

export function fromClinic(order: HospitalOrder): ShownOrder {
  const goods = order.detail?.[0]
  const price = goods?.goods_price
  const deposit = goods?.commission_rate?.a
  const isKnown = deposit !== undefined && deposit !== ''
  const balance = isKnown ? price && printCents(toCents(price) - toCents(deposit)) : 0
  return {
    ...common(order),
    order_status: order.order_status,
    refund: order.refund,
    isClosed: order.order_status === orderStatus.closed,
    goods,
    order_title: order.order_status === orderStatus.refund ? refundTip(order.refund).stateTip : '预约信息',
    validity: validUntil(order.created_at) + (order.validity_note ?? ''),
    merchant: { name: order.company?.name ?? '', address: order.company?.address ?? '' },
    sums: [
      { label: '商品总额', amount: price },
      { label: '预约金先付', amount: deposit || 0, note: order.couponStr },
      { label: '到院再付', amount: balance },
    ],
    total: [
      { label: '预约金', amount: deposit || 0 },
      { label: '商品总额', amount: price },
    ],
  }
}

export function fromShop(order: ServiceOrder): ShownOrder {
  const value = order.order_status.value ?? NaN
  const total = order.total_money
  const order_status = value === orderStatus.closedAtShop ? orderStatus.closed : value
  return {
    ...common(order),
    order_status,
    refund: order.refunds,
    isClosed: order_status === orderStatus.closed,
    goods: { goods_img: order.goods_img, goods_name: order.goods_names, goods_price: order.goods_price },
    order_title: order.order_title ?? '',
    validity: order.validity ?? '',
    merchant: { name: order.store_name, address: order.store?.address ?? '' },
    store_id: order.store_id,
    sums: [{ label: '订单总价', amount: total, note: order.couponStr, reduced: Boolean(order.couponStr) }],
    total: [{ label: '订单总价', amount: total }],
  }
}
