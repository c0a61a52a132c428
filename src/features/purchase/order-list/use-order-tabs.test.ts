import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref, type EffectScope } from 'vue'
import type { OrderRow } from '@/api/types/order'
import { useOrderTabs } from './use-order-tabs'

const myOrders = vi.hoisted(() => vi.fn())
const hooks = vi.hoisted(() => ({ hide: () => {}, show: () => {}, handBack: vi.fn<(order: object) => void>() }))
const shown = ref(true)
vi.mock('@/api/order', () => ({ myOrders }))
vi.mock('@/runtime/navigation', () => ({ topRoute: () => 'pages/order/order', push: vi.fn() }))
vi.mock('@/runtime/page', () => ({
  usePage: () => ({ shown, path: '/pages/order/order' }),
  onHandedBack: (_name: string, listener: (order: object) => void) => hooks.handBack.mockImplementation(listener),
  onHide: (hide: () => void) => (hooks.hide = hide),
  onShow: (show: () => void) => (hooks.show = show),
}))

const order = (id: number, order_status: number): OrderRow => ({
  id,
  tabType: 0,
  table_type: 0,
  order_status,
  created_at: '2026-05-20 10:00:00',
  detail: [],
  need_pay: '48.00',
})
const reply = (rows: OrderRow[]) => ({ data: { code: 0, data: { data: rows, current_page: 1, last_page: 1 } } })

let scope: EffectScope
beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers({ now: Date.parse('2026-05-20T10:10:00+08:00') })
  myOrders.mockReset().mockResolvedValue(reply([order(1, 0), order(2, 3)]))
  scope = effectScope()
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

async function opened(state?: string) {
  const tabs = scope.run(() => useOrderTabs(state))!
  await vi.advanceTimersByTimeAsync(0)
  return { ...tabs, rows: () => tabs.lists[tabs.current.value]!.rows }
}

/** A visit to another page, or to none when the app goes to the background. */
async function visit(page?: string) {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(page ? 'visible' : 'hidden')
  hooks.hide()
  hooks.show()
  await vi.advanceTimersByTimeAsync(0)
}
const asked = () => myOrders.mock.calls.map(([{ type, page }]) => [type, page])

it('asks for a tab when it first opens, and not again', async () => {
  const { current } = await opened('1')
  for (const tab of [3, 1, 3]) {
    current.value = tab
    await vi.advanceTimersByTimeAsync(0)
  }
  expect(asked()).toEqual([
    [1, 1],
    [3, 1],
  ])
})

it('opens all orders when it is not told which', async () => {
  expect((await opened('9')).current.value).toBe(0)
})

it('asks once what became of an order whose hour runs out in front of the person', async () => {
  const { rows } = await opened('0')
  await vi.advanceTimersByTimeAsync(49 * 60_000)
  expect(myOrders).toHaveBeenCalledOnce()
  await vi.advanceTimersByTimeAsync(2 * 60_000)
  expect([myOrders.mock.calls.length, rows()[0]?.order_status]).toEqual([2, 0])

  scope.stop()
  scope = effectScope()
  vi.setSystemTime(Date.parse('2026-05-20T10:10:00+08:00'))
  const later = await opened('0')
  myOrders.mockResolvedValue(reply([order(1, -2), order(2, 3)]))
  await vi.advanceTimersByTimeAsync(51 * 60_000)
  expect(later.rows()[0]?.order_status).toBe(-2)
})

it('has one timer for all rows, and none while another page lies over it', async () => {
  await opened('0')
  expect(vi.getTimerCount()).toBe(1)
  shown.value = false
  await nextTick()
  expect(vi.getTimerCount()).toBe(0)
  shown.value = true
})

it('no longer asks for money that was paid on the page above', async () => {
  const { rows } = await opened('0')
  myOrders.mockResolvedValue(reply([order(1, 3), order(2, 3)]))
  await visit('pages/order/order_detail')
  expect(rows()[0]?.order_status).toBe(3)
})

it('keeps its rows when only the app was away', async () => {
  await opened('0')
  await visit()
  expect(myOrders).toHaveBeenCalledOnce()
})

it('takes out the order that was reviewed on the page above, and none of the same number', async () => {
  myOrders.mockResolvedValue(reply([order(1, 10), { ...order(1, 10), tabType: 1, table_type: 1 }]))
  const { rows } = await opened('0')
  hooks.handBack({ id: '1', table_type: '0' })
  await visit('pagesC/order/order-comment')
  expect(rows().map(({ table_type }) => table_type)).toEqual([1])
})
