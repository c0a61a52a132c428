/*
 * Tests the shop wallet by calling its functions directly, with a fresh world and wallet for each
 * test. Setup adds a card and a payment password, since `withdraw` refuses without either. The
 * clock stands still, so nothing falls due until a test moves it.
 */
import { beforeEach, expect, it } from 'vitest'
import { testServer, type TestServer } from '../testing'
import { serviceOrders } from './goods-orders'
import { state, stateOf, use } from './orders'
import { verdict } from './reviews'
import { balanceOf, pendingOf, setPaymentPassword, shopIncome, walletOf, withdraw, type Wallet } from './wallets'

let server: TestServer
let wallet: Wallet
beforeEach(async () => {
  server = testServer()
  wallet = walletOf(server.world, 'shop', 1)
  wallet.card = { true_name: '阿月', id_number: '35020319900101002X', card_number: '6222020000000000000', bank: '招商银行' }
  await setPaymentPassword(wallet, '246810')
})

const later = () => {
  server.pass(10_000)
  // Moving the clock alone runs nothing; a request makes the server do what is due, here the
  // review.
  return server.get('/config')
}

it('holds what is taken out, and gives it back when it is refused', async () => {
  const before = balanceOf(wallet)
  // Whichever finishes first, the other asks for more than is left: `before` + 100 exceeds
  // `before`.
  const both = await Promise.all([withdraw(server.world, wallet, before, '246810'), withdraw(server.world, wallet, 100, '246810')])
  expect(both.filter((answer) => typeof answer === 'string')).toHaveLength(1)
  const held = balanceOf(wallet)
  expect(held).toBeLessThan(before)
  verdict(server.world).refusal = '银行卡信息有误'
  await later()
  expect(wallet.withdrawals[0]).toMatchObject({ status: 2, reason: '银行卡信息有误', balance: before })
  expect(balanceOf(wallet)).toBe(before)
})

it('stops guessing the payment password, also many guesses at once', async () => {
  // Guesses count before the comparison is awaited: five get through, three meet the limit.
  const guesses = await Promise.all(Array.from({ length: 8 }, (_, index) => withdraw(server.world, wallet, 100, `00000${index}`)))
  expect(guesses.filter((answer) => answer === '交易密码错误')).toHaveLength(5)
  expect(await withdraw(server.world, wallet, 100, '246810')).toContain('次数过多')
  server.pass(11 * 60_000)
  expect(await withdraw(server.world, wallet, 100, '246810')).toMatchObject({ status: 0 })
})

it('moves an order’s money from pending to the shop’s balance when it is redeemed', () => {
  const { world } = server
  const order = serviceOrders.all(world).find((one) => one.offer.seller.id === 1 && stateOf(world, one) === state.paid)!
  // Read before `use`, which changes both sums.
  const [balance, pending] = [balanceOf(wallet), pendingOf(world, 1)]
  use(world, order)
  // An order of 10000 cents moves 10000 - 600 = 9400.
  expect([balanceOf(wallet) - balance, pending - pendingOf(world, 1)]).toEqual([shopIncome(order), shopIncome(order)])
})
