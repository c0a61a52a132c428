/*
 * Checks the address endpoints through a test server that is made anew before each test, so
 * changes do not reach the next one. The tests lean on the seeded addresses of member 1, on user 2
 * having none, and on the list putting the default address first.
 */
import { beforeEach, expect, test } from 'vitest'
import { testServer, type TestServer } from '../testing'

let server: TestServer
beforeEach(() => {
  server = testServer()
})

const member = 1
const other = 2
const list = async (userId = member) => (await server.get('/receivers', {}, userId)).data.data

/**
 * The empty id asks for a new address; tests that edit put a known id over it.
 */
const form = {
  id: '',
  receiver_name: '陈屿',
  receiver_mobile: '13911112222',
  province_code: '330000',
  city_code: '330100',
  district_code: '330106',
  region: '浙江省/杭州市/西湖区',
  address: '文三路 1 号',
  from_id: 3,
  is_default: 0,
}

test('a new default takes the place of the former one, however it became one', async () => {
  const [former] = await list()
  await server.post('/receiver/set', { ...form, is_default: 1 }, member)
  expect((await list()).map(({ receiver_name, is_default }) => [receiver_name, is_default])).toEqual([
    ['陈屿', 1],
    ['林妈妈', 0],
    ['林小满', 0],
  ])

  // The former default gets its mark back by the other endpoint, and the filter shows that no
  // second default remains.
  expect((await server.post('/receiver/default', { id: former?.id }, member)).message).toBe('操作成功')
  expect((await list()).filter(({ is_default }) => is_default).map(({ id }) => id)).toEqual([former?.id])
})

test('an edited address stays the same one', async () => {
  const before = await list()
  // The second address is edited with is_default 0, so it stays behind the default and can be
  // found at index 1 again.
  await server.post('/receiver/set', { ...form, id: before[1]?.id }, member)
  const after = await list()
  expect(after).toHaveLength(before.length)
  expect(after[1]).toMatchObject({ id: before[1]?.id, receiver_name: '陈屿' })
})

test('deletes any but the default one', async () => {
  const [first, second] = await list()
  expect((await server.post('/receiver/del', { id: first?.id }, member)).code).toBe(1)
  expect((await server.post('/receiver/del', { id: second?.id }, member)).message).toBe('操作成功')
  expect(await list()).toEqual([first])
})

test('nobody reaches the address of somebody else', async () => {
  const [first, second] = await list()
  expect(await list(other)).toEqual([])
  // The form sent here is complete, so the refusal comes from the foreign id and not from a faulty
  // field.
  for (const [path, sends] of [
    ['/receiver/set', { ...form, id: first?.id }],
    ['/receiver/default', { id: second?.id }],
    ['/receiver/del', { id: second?.id }],
  ] as const) {
    expect((await server.post(path, sends, other)).code, path).toBe(1)
  }
  // The list is compared too: a call that changed something and then answered with code 1 would
  // pass the check above.
  expect(await list()).toEqual([first, second])
})
