import { expect, it } from 'vitest'
import type { CampaignPurchase } from '@/api/types/campaign'
import { groupPage } from './my-groups'

const clinicPage = '/pagesB/hospital/groupPay/group-detail'

it.each<[Partial<CampaignPurchase>, [path: string, values: object] | undefined]>([
  [{ groups_status: 0 }, ['/pagesA/goods-seckill/group-pay-detail', { type: 'kt_succ' }]],
  [{ groups_status: 1 }, ['/pagesA/goods-seckill/pay-success-fail', { type: 'ct_succ' }]],
  [{ groups_status: 2 }, ['/pagesA/goods-seckill/pay-success-fail', { type: 'kt_succ' }]],
  [{ groups_status: 9 }, undefined],
  [{ groups_status: 2, gr_type: 2, is_head: 1 }, [clinicPage, { type: 'kt_succ', my: 'my', isJoin: false }]],
  [{ groups_status: 1, gr_type: 2, is_head: 0 }, [clinicPage, { type: 'kt_succ', my: 'my', isJoin: true }]],
])('a purchase with %j opens %j', (purchase, page) => {
  const groupGoods = { ...purchase, from: 1 }
  expect(groupPage(purchase as CampaignPurchase)).toEqual(page && [page[0], { ...page[1], groupGoods }])
})
