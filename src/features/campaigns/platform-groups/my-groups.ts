import type { CampaignPurchase } from '@/api/types/campaign'
import type { Address } from '@/runtime/pages'
import { campaignKind } from '@/shared/campaign/group-goods'

/** What the list says of each `groups_status`. */
const states: Record<number, string> = { 0: '拼团中', 1: '拼团成功', 2: '拼团失败' }
export const complete = 1

export const groupStateText = ({ groups_status }: CampaignPurchase) => states[groups_status] ?? ''

const ofClinic = 2

/** The page that tells more of a group. Clinics' group buys have one for all states. */
export function groupPage(purchase: CampaignPurchase): Address | undefined {
  const { groups_status, gr_type, is_head } = purchase
  const groupGoods = { ...purchase, from: campaignKind.groupBuy }
  if (Number(gr_type) === ofClinic) return ['/pagesB/hospital/groupPay/group-detail', { type: 'kt_succ', my: 'my', isJoin: Number(is_head) !== 1, groupGoods }]
  if (groups_status === 0) return ['/pagesA/goods-seckill/group-pay-detail', { type: 'kt_succ', groupGoods }]
  if (states[groups_status]) return ['/pagesA/goods-seckill/pay-success-fail', { type: groups_status === complete ? 'ct_succ' : 'kt_succ', groupGoods }]
}
