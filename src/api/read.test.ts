import { expect, it } from 'vitest'
import type { Gives } from './contract'
import { readReply } from './read'

const store: Gives<'GET /lifebeauty/storeedit'> = {
  code: 0,
  data: {
    id: 3,
    name: '2046',
    logo: 'shop/3.jpg',
    image_url: ['shop/3.jpg'],
    cate: { id: 12, name: '美甲' },
    mobile: ['13800138003'],
    address: '88',
    province: 350000,
    city: 350200,
    area: 350203,
    lng: 118.0894,
    lat: 24,
    busStr: '',
    business_days: { values: [1, 2] },
    business_star: '09:30',
    business_end: '21:00',
    facilities: { name: '充电', values: [1, 0] },
    consumes: false,
    approves: true,
  },
}

/** "code" and "value" are numbers in most answers, and texts in these. */
const redeemed: Gives<'GET /lifebeauty/smorderlist'> = {
  code: 0,
  data: {
    current_page: 1,
    last_page: 1,
    order_status: [{ value: 1, name: '待使用', count: 0 }],
    data: [
      {
        users_name: '小满',
        user_mobile: '13800138001',
        goods_names: '2',
        goods_money: 168.5,
        goods_img: 'service/2.jpg',
        goods_num: 1,
        total_money: 168.5,
        order_no: '2026052000001',
        created_at: '2026-05-20',
        code: '335611',
        code_time: '2026-05-20',
      },
    ],
  },
}
const article: Gives<'POST /article/getInfo'> = {
  code: 0,
  data: { id: 7, type: { value: 1, name: '文章' }, title: '7', content: [{ type: 'text', value: '100' }] },
}

const answers = { '/lifebeauty/storeedit': store, '/lifebeauty/smorderlist': redeemed, '/article/getInfo': article }

function inWords(value: unknown, say: (value: unknown) => unknown): unknown {
  if (typeof value !== 'object' || !value) return say(value)
  if (Array.isArray(value)) return say(value.map((row) => inWords(row, say)))
  return say(Object.fromEntries(Object.entries(value).map(([name, field]) => [name, inWords(field, say)])))
}
const isEmpty = (value: unknown) => typeof value === 'object' && !!value && !Object.keys(value).length

it.each<[string, (value: unknown) => unknown]>([
  ['as the contract says', (value) => value],
  ['numbers as texts', (value) => (typeof value === 'number' ? String(value) : value)],
  ['sums with their cents', (value) => (typeof value === 'number' && value > 100 ? value.toFixed(4) : value)],
  ['texts of digits as numbers', (value) => (typeof value === 'string' && /^[1-9]\d*$/.test(value) ? Number(value) : value)],
  ['true as 1', (value) => (typeof value === 'boolean' ? Number(value) : value)],
  ['true as "1" and false as "0"', (value) => (typeof value === 'boolean' ? (value ? '1' : '0') : value)],
  ['true as "1" and false as ""', (value) => (typeof value === 'boolean' ? (value ? '1' : '') : value)],
  ['an empty list as {}', (value) => (isEmpty(value) ? {} : value)],
  ['an empty list as null', (value) => (isEmpty(value) ? null : value)],
  ['an empty text as null', (value) => (value === '' ? null : value)],
  ['nothing that is empty', (value) => (value === '' || isEmpty(value) ? undefined : value)],
])('reads the same from a server that writes %s', (_, say) => {
  for (const [call, answer] of Object.entries(answers)) expect(readReply(call, inWords(answer, say))).toEqual(answer)
})

it.each([
  ['a refusal by the marker that counts', '/withdraw', { code: 1, status_code: 0, message: '交易密码错误' }, 1],
  ['a refusal by the other marker alone', '/withdraw', { status_code: '1' }, 1],
  ['a marker that the server left out', '/withdraw', { data: [] }, 0],
  ['the older marker', '/my/index', { status_code: '0', code: 200 }, 0],
  ['a refusal by the older marker', '/my/index', { status_code: 1, code: 0 }, 1],
  ['one marker of two where either counts', '/myinvite/register', { code: 1, status_code: 0 }, 0],
  ['an HTTP status where no marker counts', '/order_detail', { status_code: 200 }, 0],
  ['a refusal where no marker counts', '/order_detail', { code: 500 }, 500],
  ['a refusal beside an HTTP status', '/order_detail', { code: 1, status_code: 200 }, 1],
  ['a session that has ended', '/withdraw', { code: 0, status_code: 401 }, 401],
  ['a refusal that only looks like the end of a session', '/withdraw', { code: 401 }, 1],
])('tells %s by `code`', (_, call, came, code) => expect(readReply(call, came)).toMatchObject({ code }))

it.each([
  ['a list', '/category', { code: 0, data: null }, { code: 0, data: [] }],
  ['no list in a refusal', '/category', { code: 1, data: null }, { code: 1 }],
  ['an empty page', '/company/reserve_list', { code: 0, data: [] }, { code: 0, data: { data: [] } }],
  ['an empty page', '/company/reserve_list', { code: 0 }, { code: 0, data: { data: [] } }],
  ['an empty page', '/lifebeauty/goodslist', { code: 0, data: [] }, { code: 0, data: { data: [], meta: {} } }],
  ['an empty page', '/doctor/list', { code: 0, data: null, meta: [] }, { code: 0, data: [], meta: {} }],
  ['no page in a refusal', '/company/reserve_list', { code: 1, data: [] }, { code: 1 }],
  ['the number of a refusal', '/pay_wxapp', { code: 1, status_code: '4009', message: 'Error' }, { code: 1, status_code: 4009, message: 'Error' }],
  [
    'the number of one that only its words tell',
    '/pay_wxapp',
    { code: 0, status_code: 4009, message: 'Error' },
    { code: 0, status_code: 4009, message: 'Error' },
  ],
  ['no record', '/user', { code: 0, data: [] }, { code: 0 }],
  ['no record', '/user', { code: 0, data: '' }, { code: 0 }],
  [
    'two people, one without a picture',
    '/company/group_list',
    { data: { data: [{ orders: ['1.jpg', null] }] } },
    { code: 0, data: { data: [{ goods_name: '', orders: ['1.jpg', ''] }] } },
  ],
  ['no list inside a row', '/mall/catelist', { code: 0, data: [{ more: 1, list: '' }] }, { code: 0, data: [{ more: 1 }] }],
  ['rows without those that are none', '/category', { code: 0, data: [null, { id: 1, name: null }] }, { code: 0, data: [{ id: 1, name: '' }] }],
  ['no answer', '/user', null, undefined],
  ['no answer', '/user', '', undefined],
  ['no answer', '/category', '<title>欢迎使用免费上网</title>', undefined],
])('makes %s of %s with %j', (_, call, came, answer) => expect(readReply(call, came)).toEqual(answer))

it.each([
  ['a shop that is gone', '/lifebeauty/storedetail', 'detail'],
  ['the shop of a service', '/lifebeauty/gooddetail', 'store'],
  ['the courier of an exchange', '/mall/orderdetail', 'express'],
  ['the times of a flash sale', '/seckills/goods/:id', 'seckillInfo'],
  ['what sending costs', '/mall/detail', 'shipping'],
])('makes nothing up for %s', (_, call, part) => expect(readReply(call, { code: 0, data: { id: 1, [part]: null } })).not.toHaveProperty(`data.${part}`))
