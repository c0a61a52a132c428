/*
 * Checks the client book through its endpoints, with a test server of its own in each test, so
 * nothing carries over between them. Partner 2 has clients and orders from the start, and partner
 * 3 has none. Refusals are recognised by code 1 or by their message, and sending the same thing
 * twice must leave a single trace.
 */
import { expect, it } from 'vitest'
import { testServer } from '../../testing'

const partner = 2
const client = { name: '温青', telphone: '13800138199', wx_num: 'wen', source_method: '微信', sex: 2 }

it('keeps a client with the first intention, once however often it is sent', async () => {
  const app = testServer()
  const sent = { ...client, city_id: 350200, intention_project: '水光注射', intention_price: '800', follow_method: '微信', follow_record: '想试一次' }
  // One digit short, so it is refused before anything is stored; the single client found below
  // comes from the two valid sends.
  expect((await app.post('/customer/set', { ...sent, telphone: '1380013819' }, partner)).message).toBe('手机号1格式有误')
  await app.post('/customer/set', sent, partner)
  await app.post('/customer/set', sent, partner)

  const found = (await app.get('/customer/list', { keyword: '温青' }, partner)).data
  expect(found).toHaveLength(1)
  // The phone's own city is not the client's
  expect(found[0]).toMatchObject({ city_id: null, intentions_count: 1 })
  // The order is found by its client's phone number. One row with 新单 shows that the second send
  // neither opened another order nor marked one as doubled.
  expect((await app.post('/intention/list', { keyword: '13800138199' }, partner)).data).toMatchObject([{ name: '温青', follow_status: '新单' }])
})

it('moves an order with each follow-up, and lets a finished one be', async () => {
  const app = testServer()
  const orders = (await app.post('/intention/list', { limit: 100 }, partner)).data
  const fresh = orders.find(({ follow_status }) => follow_status === '新单')!
  expect((await app.post('/record/add', { intention_order_id: fresh.id, follow_method: '电话', follow_record: '约了周六' }, partner)).code).toBe(0)
  // The list is sorted by the latest follow-up, so the order just followed must now come first.
  expect((await app.post('/intention/list', {}, partner)).data[0]).toMatchObject({ id: fresh.id, follow_status: '跟进中' })

  const doubled = orders.find(({ follow_status }) => follow_status === '重单')!
  expect((await app.post('/record/add', { intention_order_id: doubled.id, follow_method: '电话' }, partner)).code).toBe(1)
  const dealt = orders.find(({ follow_status }) => follow_status === '成交')!
  // A real record id is needed here, so that the refusal below comes from the finished order and
  // not from a record that is missing.
  const [record] = (await app.get('/intention/info', { id: dealt.id }, partner)).data.data
  expect((await app.post('/intention_record/edit', { intention_order_id: dealt.id, id: record!.id }, partner)).code).toBe(1)
})

it('opens an intention once however often it is sent, but another one for another clinic', async () => {
  const app = testServer()
  const sent = { customer_id: 1, intention_project: '水光注射', intention_organization: 1, follow_method: '微信', follow_record: '想试一次' }
  // The first send opens an order, the second is known as a repeat, and the third names another
  // clinic and so opens a second order.
  for (const beside of [{}, {}, { intention_organization: 2 }]) await app.post('/intention/set', { ...sent, ...beside }, partner)
  const found = (await app.post('/intention/list', { limit: 100 }, partner)).data.filter(({ intention_project }) => intention_project === '水光注射')
  // The second order is 重单 because doubling goes by client and project, not by clinic. Sorting
  // makes the check independent of the order of the rows.
  expect(found.map(({ follow_status }) => follow_status).toSorted()).toEqual(['新单', '重单'])
})

it('shows nobody the clients of another partner', async () => {
  const app = testServer()
  const stranger = 3
  expect((await app.get('/customer/list', {}, stranger)).data).toEqual([])
  expect((await app.post('/intention/list', {}, stranger)).data).toEqual([])
  // The path is passed to expect as its message, so a failure names the endpoint that answered the
  // stranger.
  for (const [path, data] of [
    ['/customer/info', { id: 1 }],
    ['/intention/info', { id: 1 }],
    ['/playback/plans', { intention_order_id: 1 }],
    ['/plans/init', { intention_order_id: 1 }],
  ] as const)
    expect((await app.get(path, data, stranger)).code, path).toBe(1)
  // Here the stranger gets an empty list, not a refusal.
  expect((await app.get('/consumption/records', { customer_id: 1 }, stranger)).data.data).toEqual([])
  expect((await app.post('/customer/edit', { ...client, id: 1 }, stranger)).message).toBe('客户不存在')
})

it('lets a return visit be completed until its result is known', async () => {
  const app = testServer()
  const plan = {
    intention_order_id: 2,
    telphone: '13800138081',
    playback_type: '未到院回访',
    plan_type: ['1', '4'],
    plan_other: '问问档期',
    playback_result: '下周再约',
  }
  // The first save gives plan 2 its result; the second tries to change that result and must be
  // refused.
  expect((await app.post('/plans/save', { ...plan, id: 2 }, partner)).code).toBe(0)
  expect((await app.post('/plans/save', { ...plan, id: 2, playback_result: '改了' }, partner)).code).toBe(1)
  expect((await app.post('/plans/save', { ...plan, playback_result: '' }, partner)).message).toBe('请添加回访结果')
})
