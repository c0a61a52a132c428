import { activityCompanyGetWrite, activityCompanyWriteOff } from '@/api/activity'
import { imageUrl } from '@/api/environment'
import { orderVerifyDetailPt, orderVerifyPt } from '@/api/group'
import { orderVerify, orderVerifyDetail } from '@/api/order'
import type { HttpReply, Reply } from '@/api/request'
import type { Decimal, Id } from '@/api/types/common'
import type { RedeemReply } from '@/api/types/order'

/** What the person at the counter sees before redeeming a voucher. */
export interface VerifyGoods {
  id: Id
  goods: { goods_img: string; goods_name: string; goods_price?: Decimal }[]
  buyer: { name?: string }
  user_phone?: string
  verify: { verify_code: string }
  /** Orders only. */
  order_no?: string
  deposit_price?: Decimal
  pay_to_hospital?: Decimal
  /** Sign-ups only. */
  use_start_date?: string
  use_end_date?: string
}

export interface VoucherKind {
  isOrder: boolean
  /** Gives the voucher, or the reason why there is none to redeem. */
  find: (key: string) => Promise<VerifyGoods | string>
  redeem: (voucher: VerifyGoods) => Promise<HttpReply<Reply>>
}

const invalid = '核销码无效'
const found = <Data>({ data: { message, status_code, data } }: HttpReply<RedeemReply<Data>>, show: (data: Data) => VerifyGoods) => {
  if (message === 'Success') return data ? show(data) : invalid
  return (typeof status_code === 'object' && status_code.sms) || message || invalid
}

const goodsOrder: VoucherKind = {
  isOrder: true,
  find: async (order_id) => found(await orderVerifyDetail({ order_id }), (order) => ({ ...order, goods: order.goods ?? [] })),
  redeem: ({ id, verify }) => orderVerify({ order_id: id, verify_code: verify.verify_code }),
}

const groupOrder: VoucherKind = {
  isOrder: true,
  find: async (order_id) =>
    found(await orderVerifyDetailPt({ order_id }), (order) => ({
      id: order.id,
      goods: [{ goods_img: order.goods_image ?? '', goods_name: order.goods_name ?? '', goods_price: order.group_price }],
      order_no: order.order_no,
      buyer: { name: order.user_name },
      user_phone: order.user_phone,
      deposit_price: order.reserve_price,
      pay_to_hospital: order.pay_to_hospital,
      verify: { verify_code: order.verify_code },
    })),
  redeem: ({ id, verify }) => orderVerifyPt({ order_id: id, verify_code: verify.verify_code }),
}

const signUp: VoucherKind = {
  isOrder: false,
  find: async (activity_id) =>
    found(await activityCompanyGetWrite({ activity_id }), ({ activity_id: id, activity_code, activity_companys, users }) => ({
      id,
      goods: [{ goods_img: activity_companys.image_url.replace(imageUrl, ''), goods_name: activity_companys.title }],
      use_start_date: activity_companys.use_start_date,
      use_end_date: activity_companys.use_end_date,
      buyer: { name: users.name },
      user_phone: users.mobile,
      verify: { verify_code: activity_code },
    })),
  redeem: ({ id, verify }) => activityCompanyWriteOff({ activity_id: id, activity_code: verify.verify_code }),
}

/** The last character of a scanned text tells the kind; a goods order's code has no such mark. */
export function readVoucher(text: string): { kind: VoucherKind; key: string } {
  if (text.endsWith('%')) return { kind: groupOrder, key: text.slice(0, -1) }
  if (text.endsWith('/')) return { kind: signUp, key: text.slice(0, -1) }
  return { kind: goodsOrder, key: text }
}
