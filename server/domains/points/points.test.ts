/*
 * Checks the ways to earn Dewbit (signing in, daily tasks, approved claims) and the ledger that
 * lists them, through the endpoints of a test server. Each test starts a server of its own and
 * moves its clock with server.pass, since streaks, tasks and approvals depend on the day or on
 * time gone by. Balances are exact sums, so an extra or missing booking shows up.
 */
import { expect, test } from 'vitest'
import { testServer } from '../../testing'

/** Somebody without any Dewbit yet. */
const member = 40
const day = 24 * 60 * 60 * 1000

test('signing in pays once a day, and more on every seventh in a row', async () => {
  const server = testServer()
  const signIn = async () => {
    const { data, message } = await server.post('/myinvite/signin', { source: 'app' }, member)
    return [data.signin.integral, data.total_integral, message]
  }
  expect(await signIn()).toEqual([5, 5, '签到成功'])
  expect(await signIn()).toEqual([0, 5, '今日已签'])
  expect((await server.get('/myinvite/config', {}, member)).data).toMatchObject({ total_integral: 5, sign_in: { signIn: { code: 1 } } })

  // Signs in on days two to six. Together with the first day that makes six times 5, a balance of
  // 30.
  for (let count = 2; count < 7; count++) {
    server.pass(day)
    await signIn()
  }
  server.pass(day)
  // The seventh day in a row brings 5 and a bonus of 20, so 30 becomes 55.
  expect(await signIn()).toEqual([25, 55, '签到成功'])
  // Two days forward leaves one day without a sign-in. The streak starts again, and the day pays
  // the plain 5.
  server.pass(2 * day)
  expect(await signIn()).toEqual([5, 60, '签到成功'])
})

test('the ledger pages through three months and names the whole balance', async () => {
  const server = testServer()
  const page = async (number: number) => (await server.get('/mall/integraldetail', { page: number, limit: 15 }, 1)).data
  const first = await page(1)
  const rows = [...first.data]
  // The first answer tells how many pages there are; the others are fetched one after another
  // until last_page.
  for (let number = 2; number <= first.last_page; number++) rows.push(...(await page(number)).data)
  expect(rows.length).toBeGreaterThan(30)
  // Comparing strings works here because the text starts with the year, then month and day, all at
  // fixed width.
  expect(rows.some(({ created_at }) => created_at < '2026-02-19')).toBe(false)
  // The balance exceeds the sum of the listed rows, as it also holds what is older than the ledger
  // shows. Number reads "+5" as 5.
  expect(first.total_integral).toBeGreaterThan(rows.reduce((sum, { integral }) => sum + Number(integral), 0))
  expect(rows.find(({ integral }) => String(integral).startsWith('-'))?.type.value).not.toBe(1)

  await server.post('/myinvite/signin', {}, 1)
  expect(await page(1)).toMatchObject({ total_integral: first.total_integral + 5, data: { 0: { source: '每日签到', integral: '+5' } } })
})

test('a daily task counts what was done today, pays once, and begins anew tomorrow', async () => {
  const server = testServer()
  const [likes, gift] = [2, 3]
  const status = async () => (await server.get('/v1/daily-tasks', {}, member)).data.find(({ daily_task_id }) => daily_task_id === likes)?.status
  const like = (id: number) => server.post('/diary/diary_like_submit', { diary_id: id }, member)
  const collect = () => server.post('/v1/daily-tasks/receive', { task_id: likes }, member)

  await like(1)
  expect((await collect()).data?.validate).toBe('任务还没有完成')
  await like(2)
  // Diary 2 is liked again, and the task is still unfinished after this third call; one more call
  // completes it. A count of mere calls would not tell these apart from likes that stand.
  await like(2)
  expect(await status()).toBe('unfinished')
  await like(2)
  expect(await status()).toBe('completed')
  // The elements are awaited from left to right: the first collect succeeds, the second is
  // refused, and the status is read after both.
  expect([(await collect()).code, (await collect()).code, await status()]).toEqual([0, 1, 'obtained'])
  // The balance is a single gift of 3, so the refused second collect booked nothing.
  expect((await server.get('/myinvite/config', {}, member)).data).toMatchObject({ total_integral: gift })
  server.pass(day)
  expect(await status()).toBe('unfinished')
})

test('a claim brings its Dewbit once it was approved, and one receipt counts once', async () => {
  const server = testServer()
  const claim = {
    name: '林',
    mobile: '13800138001',
    consumption_organization: '门诊',
    consumption_project: '洁牙',
    price: '1280.00',
    gallery: ['upload/a.jpg'],
  }
  await server.post('/collection_dewbit/create', claim, member)
  // The same claim is sent twice, yet one is counted as processing.
  await server.post('/collection_dewbit/create', claim, member)
  expect(await server.get('/collection_dewbit/count', {}, member)).toMatchObject({ processing: 1, not_through: 0, complete: 0 })
  // A minute is enough for the approval. The 120 Dewbit below are for one claim of 1280.00, not
  // two.
  server.pass(60_000)
  expect(await server.get('/collection_dewbit/count', {}, member)).toMatchObject({ processing: 0, not_through: 0, complete: 1 })
  expect((await server.get('/myinvite/config', {}, member)).data).toMatchObject({ total_integral: 120 })
})
