import { beforeEach, expect, it, vi } from 'vitest'
import { imageUrl } from '@/api/environment'
import { readVoucher } from './voucher'

const replies: Record<string, unknown> = {
  '/company/order_verify_detail': {
    message: 'Success',
    data: { id: 123, goods_name: '光子嫩肤', group_price: '459.00', user_name: '小满', reserve_price: '50.00', pay_to_hospital: '409.00', verify_code: '777' },
  },
  '/activity_company/get_write': {
    message: 'Success',
    data: {
      activity_id: 88,
      activity_code: '555',
      activity_companys: { image_url: `${imageUrl}banner/1.jpg`, title: '开放日' },
      users: { name: '小满', mobile: '138' },
    },
  },
  '/order_verify_detail': { message: 'Error', status_code: { sms: '该订单已核销' } },
}

const sent: string[] = []
beforeEach(() => {
  sent.length = 0
  vi.stubGlobal('fetch', async (address: string, { method, body }: RequestInit) => {
    const { pathname, searchParams } = new URL(address)
    const fields = method === 'GET' ? searchParams : new URLSearchParams(String(body))
    const own = [...fields].filter(([name]) => /^(order|activity|verify)_/.test(name))
    sent.push(`${method} ${pathname.replace('/api', '')} ${own.map((field) => field.join('=')).join(' ')}`)
    return Response.json(replies[pathname.replace('/api', '')] ?? { message: '验证成功' })
  })
})

it.each([
  ['123%', ['GET /company/order_verify_detail order_id=123', 'POST /company/order_verify order_id=123 verify_code=777'], { deposit_price: 50 }],
  [
    '88/',
    ['GET /activity_company/get_write activity_id=88', 'POST /activity_company/write_off activity_id=88 activity_code=555'],
    { goods: [{ goods_img: 'banner/1.jpg', goods_name: '开放日' }] },
  ],
])('%s is looked up and redeemed as its last character says', async (text, calls, shown) => {
  const { kind, key } = readVoucher(text)
  const voucher = await kind.find(key)
  if (typeof voucher === 'string') throw new Error(voucher)
  expect(voucher).toMatchObject(shown)
  await kind.redeem(voucher)
  expect(sent).toEqual(calls)
})

it('any other text is a goods order, sent whole; a refusal says why', async () => {
  const { kind, key } = readVoucher('20200101')
  expect(await kind.find(key)).toBe('该订单已核销')
  expect(sent).toEqual(['GET /order_verify_detail order_id=20200101'])
})
