/*
 * Walks a partner through the wallet's endpoints on a test server: proving a phone with a code,
 * binding a card, setting a payment password and withdrawing. Reply code 0 means done and 1
 * refused. Each test builds its own server, so a proof or password from one cannot help another.
 * Within a test the order of calls matters, because a proof is spent by the change that follows
 * it.
 */
import { expect, it } from 'vitest'
import { testServer, type TestServer } from '../../testing'

const partner = 2
const mobile = '13800138002'
const card = { true_name: '林禾', id_number: '35020319900101002X', bank_card_number: '6222020000000006621', opening_bank: '鹭岛银行', mobile }

const code = (app: TestServer) => app.codeFor(mobile, partner)
const provenCard = async (app: TestServer) => app.post('/verify/code', { mobile, verifyCode: await code(app) }, partner)
const balance = async (app: TestServer) => Number((await app.get('/get/withdraw', {}, partner)).data.amount)

it('changes a card or a password only after a code, once for each', async () => {
  const app = testServer()
  expect((await app.post('/bank/binding', card, partner)).code).toBe(1)
  await provenCard(app)
  expect((await app.post('/bank/binding', card, partner)).code).toBe(0)
  // The binding has used up the proof. Each edit differs from the bound card in one field, so
  // neither can pass as a repeat of it.
  expect((await app.post('/bank/edit', { ...card, bank_card_number: '6222020000000001111' }, partner)).code).toBe(1)
  expect((await app.post('/bank/edit', { ...card, opening_bank: '别的银行' }, partner)).code).toBe(1)

  expect((await app.post('/pay_password/set', { pay_password: '246810' }, partner)).code).toBe(1)
  expect((await app.post('/pay_password/verif', { mobile, verifyCode: await code(app), bank_card_number: card.bank_card_number }, partner)).code).toBe(0)
  expect((await app.post('/pay_password/set', { pay_password: '246810' }, partner)).code).toBe(0)
  expect((await app.post('/pay_password/set', { pay_password: '111111' }, partner)).code).toBe(1)

  // Two withdrawals of 100.10 must lower the balance by 200.2; the comparison is approximate
  // because binary fractions don't hold such sums exactly.
  const before = await balance(app)
  const takeOut = (password: string) => app.post('/withdraw', { amount: '100.10', password }, partner)
  expect((await takeOut('111111')).message).toBe('交易密码错误')
  // The same sum twice is two withdrawals
  expect([(await takeOut('246810')).code, (await takeOut('246810')).code]).toEqual([0, 0])
  expect(await balance(app)).toBeCloseTo(before - 200.2, 5)
})

it('takes the same step again when its answer got lost, but lets nobody guess by it', async () => {
  const app = testServer()
  const verifyCode = await code(app)
  const prove = () => app.post('/verify/code', { mobile, verifyCode }, partner)
  const bind = () => app.post('/bank/binding', card, partner)
  // The awaits inside the array run one after another, so each repeat is sent after the first
  // answer has arrived.
  expect([await prove(), await prove(), await bind(), await bind()].map(({ code }) => code)).toEqual([0, 0, 0, 0])
  expect((await prove()).code).toBe(1)

  const verify = { mobile, verifyCode: await code(app), bank_card_number: card.bank_card_number }
  await app.post('/pay_password/verif', verify, partner)
  expect((await app.post('/pay_password/verif', verify, partner)).code).toBe(0)
  const set = async (pay_password: string) => (await app.post('/pay_password/set', { pay_password }, partner)).code
  // Repeating the same password is accepted, but a different one is refused and ends the repeats:
  // even the right one then gets 1, so replies can't confirm a guess.
  expect([await set('246810'), await set('246810'), await set('000000'), await set('246810')]).toEqual([0, 0, 1, 1])
})

it('opens a shop’s wallet to its owner alone', async () => {
  const app = testServer()
  expect((await app.post('/lifebeauty/setwithdraw', { store_id: 1, prepare: 1 }, partner)).code).toBe(1)
  expect((await app.post('/lifebeauty/setwithdraw', { store_id: 1, prepare: 1 }, 3)).data).toMatchObject({ setting_password: false })
})
