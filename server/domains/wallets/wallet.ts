import { randomUUID } from 'node:crypto'
import { passwordFits } from '../../frame/passwords'
import { yuan } from '../../records/money'
import { useCode, type Refused } from '../../records/sms-codes'
import { dateTimeText, minute } from '../../records/times'
import { balanceOf, setPaymentPassword, type BankCard, type Wallet, type Withdrawal } from '../../records/wallets'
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

/** What is wrong with it. */
export function cardFault(card: BankCard): string {
  if (!card.true_name) return '请准确输入姓名'
  if (!/^\d{17}[\dXx]$/.test(card.id_number)) return '请输入正确的身份证号码'
  if (!/^\d{12,19}$/.test(card.card_number)) return '请输入正确的银行卡号'
  return card.bank ? '' : '请准确输入您的开户银行'
}

/** Sent again because the answer got lost. */
export const isSameCard = (stored: BankCard | undefined, sent: BankCard) =>
  (Object.keys(sent) as (keyof BankCard)[]).every((field) => stored?.[field] === sent[field])

// What an SMS code proved allows one change, for a short time: without it, whoever holds the phone could empty the wallet

interface Pass {
  token: string
  code: string
  until: number
  used: boolean
}
const passes = perWorld(() => new Map<string, Pass>())

const passOf = (world: World, forWhat: string) => {
  const pass = passes(world).get(forWhat)
  return pass && pass.until > world.now() ? pass : undefined
}

/** Checks a code for one change. Until that was made, the same code may come again: the answer to the first time may have got lost. */
export function prove(world: World, forWhat: string, mobile: string, code: string): Pass | Refused {
  const known = passOf(world, forWhat)
  if (known && !known.used && known.code === code) return known
  const proof = useCode(world, 'confirm', { mobile }, code)
  if ('refused' in proof) return proof
  const pass = { token: randomUUID(), code, until: world.now() + 10 * minute, used: false }
  passes(world).set(forWhat, pass)
  return pass
}

/** Answers whether there was a pass to use. */
export function usePass(world: World, forWhat: string): boolean {
  const pass = passOf(world, forWhat)
  if (!pass || pass.used) return false
  return (pass.used = true)
}

const expired = '验证已失效，请重新验证银行卡'

/** Why the password was not set; nothing when it was. */
export async function setPassword(world: World, wallet: Wallet, digits: string, forWhat: string, token?: string): Promise<string | undefined> {
  if (!/^\d{6}$/.test(digits)) return '请设置6位数字交易密码'
  const pass = passOf(world, forWhat)
  if (!pass || (token !== undefined && token !== pass.token)) return expired
  if (usePass(world, forWhat)) {
    await setPaymentPassword(wallet, digits)
    return undefined
  }
  // The same digits again: only the answer was missing. Others are a guess, and there is only one.
  passes(world).delete(forWhat)
  return (await passwordFits(digits, wallet.password)) ? undefined : expired
}
