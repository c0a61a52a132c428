import { expect, test } from 'vitest'
import { testServer } from '../../testing'

/** Somebody without any Dewbit yet. */
const member = 40
const day = 24 * 60 * 60 * 1000

test('signing in pays once a day, and more on every seventh in a row', async () => {
  const server = testServer()
  const signIn = async () => {
    const { data, message } = await server.post<{ signin: { integral: number }; total_integral: number }>('/myinvite/signin', { source: 'app' }, member)
    return [data.signin.integral, data.total_integral, message]
  }
  expect(await signIn()).toEqual([5, 5, '签到成功'])
  expect(await signIn()).toEqual([0, 5, '今日已签'])
  expect((await server.get('/myinvite/config', {}, member)).data).toMatchObject({ total_integral: 5, sign_in: { signIn: { code: 1 } } })

  for (let count = 2; count < 7; count++) {
    server.pass(day)
    await signIn()
  }
  server.pass(day)
  expect(await signIn()).toEqual([25, 55, '签到成功'])
  server.pass(2 * day)
  expect(await signIn()).toEqual([5, 60, '签到成功'])
})

test('the targeted-push switch is each member\'s own', async () => {
  const server = testServer()
  await server.post('/set_up/orientation', { type: 0 }, member)
  expect((await server.get('/set_up/get_orientation', {}, member)).data).toBe(0)
  expect((await server.get('/set_up/get_orientation', {}, 2)).data).toBe(1)
})

test('the ledger pages through three months and names the whole balance', async () => {
  const server = testServer()
  interface Ledger {
    total_integral: number
    last_page: number
    data: { source: string; integral: string; created_at: string; type: { value: number } }[]
  }
  const page = async (number: number) => (await server.get<Ledger>('/mall/integraldetail', { page: number, limit: 15 }, 1)).data
  const first = await page(1)
  const rows = [...first.data]
  for (let number = 2; number <= first.last_page; number++) rows.push(...(await page(number)).data)
  expect(rows.length).toBeGreaterThan(30)
  expect(rows.some(({ created_at }) => created_at < '2026-02-19')).toBe(false)
  expect(first.total_integral).toBeGreaterThan(rows.reduce((sum, { integral }) => sum + Number(integral), 0))
  expect(rows.find(({ integral }) => integral.startsWith('-'))?.type.value).not.toBe(1)

  await server.post('/myinvite/signin', {}, 1)
  expect(await page(1)).toMatchObject({ total_integral: first.total_integral + 5, data: { 0: { source: '每日签到', integral: '+5' } } })
})
