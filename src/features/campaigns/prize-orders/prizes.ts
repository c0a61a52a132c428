import { lotteryUserOrderDetail, lotteryUserOrderList } from '@/api/lottery'
import type { AddressRecord } from '@/api/types/accounts'
import type { PrizeOrder } from '@/api/types/campaign'
import type { Id } from '@/api/types/common'
import { userOrderDetail, userOrderList } from '@/api/user-centre'
import type { Rule } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'

const raffle = { kind: 'raffle', list: lotteryUserOrderList, detail: lotteryUserOrderDetail, detailPage: '/pagesB/raffle/bargain-detail' } as const
const bargain = { kind: 'bargain', list: userOrderList, detail: userOrderDetail, detailPage: '/pagesB/bargain/bargain-detail' } as const

/** Prizes of raffles and of bargains have the same pages, each kind in a folder of its own. */
export const prizesOf = (path: string) => (path.startsWith('/pagesB/raffle/') ? raffle : bargain)

/** Both are paid on the same pages, which go back to the list of their kind. */
export const prizeList = (kind: string | undefined) => (kind === 'raffle' ? '/pagesB/raffle/bargain' : '/pagesB/bargain/bargain')

/** 1 a parcel, 2 a service at a clinic. */
export const prizeType = { parcel: 1, service: 2 }

export const receiverRules: readonly Rule<AddressRecord>[] = [
  ['receiver_name', '请填写收货人'],
  ['receiver_mobile', '请填写手机号码'],
  // The address book takes other numbers too
  ['receiver_mobile', '手机号格式有误', ({ id, receiver_mobile }) => !id && !isMobile(receiver_mobile)],
  ['region', '请选择省、市、区'],
  ['address', '请填写详细地址'],
]

/** What the pay page sends. */
export type PrizePayment = ReturnType<typeof paymentOf>

/** Of a saved address only its own values count; one that was typed has no `receipt_id`. */
export const paymentOf = ({ id, prize_money }: PrizeOrder, receiver: AddressRecord) => ({
  id: id as Id,
  name: receiver.receiver_name,
  mobile: receiver.receiver_mobile,
  province_id: receiver.province_code,
  city_id: receiver.city_code,
  area_id: receiver.district_code,
  address: receiver.address,
  receipt_id: receiver.id,
  prize_money,
})
