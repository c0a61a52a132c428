import { expect, it } from 'vitest'
import { shortMessages } from '../../records/short-messages'
import { testServer, type TestServer } from '../../testing'

const partner = 2
const mobile = '13800138002'
const card = { true_name: '林禾', id_number: '35020319900101002X', bank_card_number: '6222020000000006621', opening_bank: '鹭岛银行', mobile }

async function code(app: TestServer) {
  await app.fetch('/laravel-sms/verify-code', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${app.signIn(partner)}` },
    body: JSON.stringify({ mobile }),
  })
  return /\d{5}/.exec(shortMessages(app.world).find((message) => message.mobile === mobile)!.text)![0]
}
const bind = async (app: TestServer) => {
  await app.post('/verify/code', { mobile, verifyCode: await code(app) }, partner)
  return app.post('/bank/binding', card, partner)
}

it('changes a card or a password only after a code, once for each', async () => {
  const app = testServer()
  expect((await app.post('/bank/binding', card, partner)).status_code).toBe(1)
  expect((await bind(app)).status_code).toBe(0)
  expect((await app.post('/bank/edit', { ...card, bank_card_number: '6222020000000001111' }, partner)).status_code).toBe(1)

  expect((await app.post('/pay_password/set', { pay_password: '246810' }, partner)).code).toBe(1)
  expect((await app.post('/pay_password/verif', { mobile, verifyCode: await code(app), bank_card_number: card.bank_card_number }, partner)).status_code).toBe(0)
  expect((await app.post('/pay_password/set', { pay_password: '246810' }, partner)).code).toBe(0)
  expect((await app.post('/pay_password/set', { pay_password: '111111' }, partner)).code).toBe(1)

  const { amount } = (await app.get<{ amount: string }>('/get/withdraw', {}, partner)).data
  expect((await app.post('/withdraw', { amount: '100', password: '111111' }, partner)).message).toBe('交易密码错误')
  const takeOut = () => app.post('/withdraw', { amount: '100', password: '246810' }, partner)
  expect([(await takeOut()).code, (await takeOut()).code]).toEqual([0, 0])
  // The second one was the first one, sent again
  expect((await app.get<{ amount: string }>('/get/withdraw', {}, partner)).data.amount).toBe((Number(amount) - 100).toFixed(2))
})

it('opens a shop’s wallet to its owner alone', async () => {
  const app = testServer()
  expect((await app.post('/lifebeauty/setwithdraw', { store_id: 1, prepare: 1 }, partner)).code).toBe(1)
  expect((await app.post('/lifebeauty/setwithdraw', { store_id: 1, prepare: 1 }, 3)).data).toMatchObject({ setting_password: false })
})
