import partnerContent from '../content/partner.json' with { type: 'json' }
import { hashPassword, passwordFits, type PasswordHash } from '../frame/passwords'
import { perWorld, type World } from '../world'
import { cents } from './money'
import { allOrders, orderNumber, stateOf, state, toPay, type Order } from './orders'
import { askForReview } from './reviews'
import { daysAgo, minute } from './times'

/** Money that the platform keeps for a partner (by user) or a local shop (by shop) until it is paid out. Sums are cents, times milliseconds. */
export interface Wallet {
  income: Income[]
  /** Newest first. */
  withdrawals: Withdrawal[]
  card?: BankCard
  /** Empty until one is set. */
  password: PasswordHash
  wrong: { count: number; last: number }
}

export type WalletOwner = 'partner' | 'shop'

export interface Income {
  id: number
  title: string
  amount: number
  at: number
  /** The order that it came from; 0 for none. */
  order_id: number
}

export interface Withdrawal {
  id: number
  order_no: string
  amount: number
  /** What was left. */
  balance: number
  at: number
  /** 0 under review, 1 paid out, 2 refused. */
  status: 0 | 1 | 2
  /** Why it was refused. */
  reason: string
}

export interface BankCard {
  true_name: string
  id_number: string
  card_number: string
  bank: string
}

const wallets = perWorld(() => new Map<string, Wallet>())

export function walletOf(world: World, owner: WalletOwner, id: number): Wallet {
  const key = `${owner} ${id}`
  const wallet = wallets(world).get(key) ?? { income: seededIncome(world, owner, id), withdrawals: [], password: '', wrong: { count: 0, last: 0 } }
  wallets(world).set(key, wallet)
  return wallet
}

export const totalIncome = ({ income }: Wallet) => income.reduce((sum, { amount }) => sum + amount, 0)

/** What can be taken out: a withdrawal holds its amount from the start, and a refused one gives it back. */
export const balanceOf = (wallet: Wallet) => totalIncome(wallet) - wallet.withdrawals.reduce((sum, { amount, status }) => sum + (status === 2 ? 0 : amount), 0)

export function bookIncome(world: World, wallet: Wallet, title: string, amount: number, order_id = 0) {
  wallet.income.unshift({ id: wallet.income.length + 1, title, amount, at: world.now(), order_id })
}

const mostGuesses = 5
const pause = 10 * minute

export async function setPaymentPassword(wallet: Wallet, digits: string) {
  wallet.password = await hashPassword(digits)
  wallet.wrong.count = 0
}

/** The withdrawal, or the reason why there is none. */
export async function withdraw(world: World, wallet: Wallet, amount: number, password: string): Promise<Withdrawal | string> {
  const { wrong } = wallet
  if (!wallet.card) return '请先绑定银行卡'
  if (!wallet.password) return '请先设置交易密码'
  if (world.now() - wrong.last > pause) wrong.count = 0
  if (wrong.count >= mostGuesses) return '交易密码错误次数过多，请10分钟后再试'
  // Counted before the slow comparison, so that many at once are not free guesses
  Object.assign(wrong, { count: wrong.count + 1, last: world.now() })
  if (!(await passwordFits(password, wallet.password))) return '交易密码错误'
  wrong.count = 0
  if (!Number.isInteger(amount) || amount < 100) return '提现金额不能小于1元'
  if (amount > balanceOf(wallet)) return '提现金额超出可提现金额'

  // Counted over all wallets, since order numbers are made of it
  const id = [...wallets(world).values()].reduce((sum, { withdrawals }) => sum + withdrawals.length, 1)
  const withdrawal: Withdrawal = {
    id,
    order_no: orderNumber({ id, created_at: world.now() }),
    amount,
    balance: balanceOf(wallet) - amount,
    at: world.now(),
    status: 0,
    reason: '',
  }
  wallet.withdrawals.unshift(withdrawal)
  askForReview(world, (reason) => {
    Object.assign(withdrawal, { status: reason ? 2 : 1, reason })
    if (reason) withdrawal.balance = balanceOf(wallet)
  })
  return withdrawal
}

/** What the platform keeps of a shop's order, as its page for new shops says. */
const fee = 0.06
export const shopIncome = (order: Order) => toPay(order) - Math.round(toPay(order) * fee)

/** A shop's orders that are paid but not redeemed: their money comes to the wallet with the customer. */
export const pendingOf = (world: World, shopId: number): number =>
  allOrders(world).reduce(
    (sum, order) => sum + (order.kind === 'service' && order.offer.seller.id === shopId && stateOf(world, order) === state.paid ? shopIncome(order) : 0),
    0,
  )

/** What a redeemed order of a local shop brings. */
export const bookSale = (world: World, order: Order) =>
  bookIncome(world, walletOf(world, 'shop', order.offer.seller.id), order.offer.name, shopIncome(order), order.id)

function seededIncome(world: World, owner: WalletOwner, id: number): Income[] {
  const seeds =
    owner === 'shop'
      ? allOrders(world)
          .filter(({ kind, offer, used_at }) => kind === 'service' && offer.seller.id === id && used_at && used_at <= world.startedAt)
          .map((order) => ({ title: order.offer.name, amount: shopIncome(order), at: order.used_at, order_id: order.id }))
      : partnerContent.commissions
          .filter(({ is_settlement }) => id === partnerContent.profile.user_id && is_settlement === 1)
          .map(({ commission_price, days_ago }) => ({ title: '客户消费佣金', amount: cents(commission_price), at: daysAgo(world, days_ago), order_id: 0 }))
  const oldestFirst = seeds.toSorted((one, other) => one.at - other.at)
  return oldestFirst.map((income, index) => ({ id: index + 1, ...income })).reverse()
}
