import { randomUUID } from 'node:crypto'
import type { Params } from '../../frame/params'
import { cents, yuan } from '../../records/money'
import { dateTimeText, minute } from '../../records/times'
import { balanceOf, setPaymentPassword, withdraw, type BankCard, type Wallet, type Withdrawal } from '../../records/wallets'
import { perWorld, type World } from '../../world'

export const cardWords = ({ card }: Wallet) => (card ? `${card.bank}(${card.card_number.slice(-4)})` : '')

export const withdrawalForm = (wallet: Wallet) => ({
  amount: yuan(balanceOf(wallet)),
  true_name: wallet.card?.true_name ?? '',
  bank_info: cardWords(wallet),
  setting_password: wallet.password !== '',
})

export const withdrawalRow = ({ id, order_no, amount, balance, at, status, reason }: Withdrawal) => ({
  id,
  order_no,
  amount: yuan(amount),
  balance: yuan(balance),
  service_charge: '0.00',
  created_at: dateTimeText(at),
  status,
  reason,
})

/** Sent again because its answer got lost, a withdrawal is still the same one. */
export async function takeOut(world: World, wallet: Wallet, amount: string, digits: string): Promise<Withdrawal | string> {
  const [last] = wallet.withdrawals
  if (last && last.status === 0 && last.amount === cents(amount) && last.at > world.now() - minute / 2) return last
  return withdraw(world, wallet, cents(amount), digits)
}

export function cardIn(params: Params, names: Record<keyof BankCard, string>): BankCard | string {
  const card = { true_name: params.text(names.true_name), id_number: params.text(names.id_number), card_number: params.text(names.card_number), bank: params.text(names.bank) }
  if (!card.true_name) return '请准确输入姓名'
  if (!/^\d{17}[\dXx]$/.test(card.id_number)) return '请输入正确的身份证号码'
  if (!/^\d{12,19}$/.test(card.card_number)) return '请输入正确的银行卡号'
  return card.bank ? card : '请准确输入您的开户银行'
}

// What an SMS code proved allows one change, for a short time: without it, whoever holds the phone could empty the wallet

interface Pass {
  token: string
  until: number
}
const passes = perWorld(() => new Map<string, Pass>())

export function givePass(world: World, forWhat: string): string {
  const token = randomUUID()
  passes(world).set(forWhat, { token, until: world.now() + 10 * minute })
  return token
}

const passOf = (world: World, forWhat: string, token?: string) => {
  const pass = passes(world).get(forWhat)
  return pass && pass.until > world.now() && (token === undefined || token === pass.token) ? pass : undefined
}

export const hasPass = (world: World, forWhat: string) => !!passOf(world, forWhat)
export const usePass = (world: World, forWhat: string) => passes(world).delete(forWhat)

/** Why the password was not set; nothing when it was. */
export async function setPassword(world: World, wallet: Wallet, digits: string, forWhat: string, token?: string): Promise<string | undefined> {
  if (!/^\d{6}$/.test(digits)) return '请设置6位数字交易密码'
  if (!passOf(world, forWhat, token)) return '验证已失效，请重新验证银行卡'
  usePass(world, forWhat)
  await setPaymentPassword(wallet, digits)
  return undefined
}
