import { expect, it } from 'vitest'
import { resultPage } from './result-page'

const folder = '/pagesA/goods-seckill'

it.each([
  [{ from: 1, group_id: 0 }, 'paid', [`${folder}/group-pay-detail`, { type: 'kt_succ', groupGoods: { from: 1, group_id: 0 } }]],
  [{ from: 1, group_id: 5003 }, 'paid', [`${folder}/pay-success-fail`, { type: 'ct_succ', groupGoods: { from: 1, group_id: 5003 } }]],
  [{ from: 2 }, 'paid', [`${folder}/paySuccess`]],
  [{ from: 1, group_id: 5003, id: 403 }, 'returned', [`${folder}/goods`, { id: 403 }]],
  [{ from: 2, id: 301 }, 'returned', [`${folder}/seckill-goods`, { id: 301 }]],
] as const)('%j leads, once %s, to %j', (goods, outcome, page) => expect(resultPage(goods, outcome)).toEqual(page))
