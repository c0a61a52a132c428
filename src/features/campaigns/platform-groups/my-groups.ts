import type { CampaignPurchase } from '@/api/types/campaign'
import type { Address } from '@/runtime/pages'

/** `groups_status`: how the group stands, what the list says, and the page that tells more. */
const states: Record<number, { text: string; page: Address }> = {
  0: { text: '拼团中', page: ['/pagesA/goods-seckill/group-pay-detail', { type: 'kt_succ' }] },
  1: { text: '拼团成功', page: ['/pagesA/goods-seckill/pay-success-fail', { type: 'ct_succ' }] },
  2: { text: '拼团失败', page: ['/pagesA/goods-seckill/pay-success-fail', { type: 'kt_succ' }] },
}
export const complete = 1

export const groupStateText = ({ groups_status }: CampaignPurchase) => states[groups_status]?.text ?? ''

const ofClinic = 2

/** Clinics' group buys have one page for all states. */
export function groupPage({ groups_status, gr_type, is_head }: CampaignPurchase) {
  if (Number(gr_type) !== ofClinic) return states[groups_status]?.page
  const page: Address = ['/pagesB/hospital/groupPay/group-detail', { type: 'kt_succ', my: 'my', isJoin: Number(is_head) !== 1 }]
  return page
}
