import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import type { Id } from '@/api/types/common'
import { isTyping } from '@/phone/keyboard'
import { getStorageSync, onStoredElsewhere, removeStorage, setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { openPages, push } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import type { GroupGoodsRecord } from '@/shared/campaign/group-goods'
import { fingerprint } from '@/shared/changes/doubts'
import { useSession } from '@/store/session'
import { readPayment, type KnownPayment, type PaymentOutcome, type PaymentKind } from './payment-state'

/** An order, and the kind that it is among "我的订单": clinics and shops count theirs apart. */
export interface ListedOrder {
  id: Id
  tabType: number
}

/** The provider has the money, or may have it, and the server has yet to hear of it. */
export interface AwaitedPayment {
  kind: PaymentKind
  order_id: Id
  /** If it is one of "我的订单". */
  tabType?: number
  /** The pay page, by its fingerprint. */
  of: string
  /** The provider says that it has the money. */
  isTaken: boolean
  results: Record<PaymentOutcome, Address>
  /** When the provider was opened, in milliseconds. */
  at: number
}

export const askEvery = 3000
/** After that long nobody asks any more, and the order can be paid again: the server refuses if it was. */
const patience = 10 * 60_000
/** By then people have looked for themselves. */
const longest = 24 * 60 * 60_000

// The phone keeps them for their payer: many phones end an app while its owner is in that of the provider

const changes = shallowRef(0)
onStoredElsewhere((key) => (key === null || key.startsWith('payments.')) && changes.value++)

function keptFor(user: Id | undefined, time: number): AwaitedPayment[] {
  void changes.value
  if (user === undefined) return []
  return (getStorageSync(`payments.${user}`) || []).filter(({ at }) => Math.abs(Date.now() - at) < time)
}
export const awaitedBy = (user: Id | undefined) => keptFor(user, patience)
/** The last one of a pay page that nobody has heard the end of. */
export const lastPayment = (user: Id | undefined, page: string) => keptFor(user, longest).find(({ of }) => of === page)
const awaited = () => awaitedBy(useSession().userInfo.id)

function keep(user: Id | undefined, payments: AwaitedPayment[]) {
  if (user === undefined) return
  const key = `payments.${user}` as const
  void (payments.length ? setStorage(key, payments) : removeStorage(key)).catch(() => {})
  changes.value++
}

const others = (user: Id | undefined, page: string) => keptFor(user, longest).filter(({ of }) => of !== page)
export const awaitPayment = (user: Id | undefined, payment: AwaitedPayment) => keep(user, [...others(user, payment.of), payment])
export const forgetPayment = (user: Id | undefined, page: string) => keep(user, others(user, page))

const takenOrders = computed(() => awaited().flatMap(({ isTaken, tabType, order_id }) => (isTaken && tabType !== undefined ? [`${tabType}/${order_id}`] : [])))
/** Such an order asks for no money: whoever left the pay page finds it waiting in lists and details. */
export const isAwaited = ({ id, tabType }: ListedOrder): boolean => takenOrders.value.includes(`${tabType}/${id}`)

/** Pages that show what becomes of such an order. */
const watching = new Set<() => boolean>()

/** For a page that shows orders: `onKnown` runs when the server has heard of a payment. */
export function useAwaitedPayments(onKnown: () => unknown) {
  const page = usePage()
  watch(
    () => takenOrders.value.length,
    (now, before) => now < before && onKnown(),
  )
  const isShown = () => page.shown.value
  watching.add(isShown)
  onScopeDispose(() => watching.delete(isShown))
}

// Whoever has left the pay page is led to the result from wherever they are by then

/** Sums are no part of it, nor what else changes from visit to visit: the same order may be opened with others. */
export function fingerprintOf({ path, query, handed }: { path: string; query: Record<string, unknown>; handed: { groupGoods?: GroupGoodsRecord } }) {
  const { id, from, group_id } = handed.groupGoods ?? {}
  return fingerprint(['payment', path, { ...query, total_money: undefined, shown_money: undefined }, handed.groupGoods ? [id, from, group_id] : handed])
}

let timer: ReturnType<typeof setInterval> | undefined

/** Goes on asking for the payments whose page is closed, and waits while the person types. */
export function followPayments() {
  timer ??= setInterval(() => {
    if (!awaited().length) {
      clearInterval(timer)
      timer = undefined
    } else if (!isTyping()) void ask()
  }, askEvery)
}

async function ask() {
  const user = useSession().userInfo.id
  const open = openPages().map(fingerprintOf)
  for (const payment of awaited().filter(({ of }) => !open.includes(of))) {
    const known = await readPayment(payment.kind, payment.order_id).catch(() => undefined)
    // Another question or window may have been faster, and somebody else may be here by now
    if (known && useSession().userInfo.id === user && awaited().some(({ of }) => of === payment.of)) show(payment, known)
  }
}

function show({ of, tabType, results }: AwaitedPayment, { outcome, words }: KnownPayment) {
  // A page that shows the order has the result itself
  const isInSight = tabType !== undefined && [...watching].some((isShown) => isShown())
  forgetPayment(useSession().userInfo.id, of)
  tellPayment({ outcome, words })
  if (!isInSight) push(...results[outcome])
}

export const tellPayment = ({ outcome, words }: KnownPayment) => (outcome === 'paid' ? msg(words, 2000, false, 'success') : msg(words, 2500))
