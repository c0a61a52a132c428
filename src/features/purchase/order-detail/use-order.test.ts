/*
 * Checks the one shape that clinic and shop orders are turned into, then the way useOrder loads
 * and cancels them. The first part calls fromClinic and fromShop directly; the others run useOrder
 * on mocked APIs. Cancelling is judged by the order's status when it is loaded again, so most of
 * those cases queue one open order followed by the state after the attempt.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import type { HospitalOrder, ServiceOrder } from '@/api/types/order'
import { fromClinic, fromShop } from './order-record'
import { useOrder } from './use-order'

const api = vi.hoisted(() => ({ closeLifeOrderData: vi.fn(), closeOrder: vi.fn(), lifeOrderDetailData: vi.fn(), orderDetail: vi.fn() }))
const msg = vi.hoisted(() => vi.fn())
vi.mock('@/api/order', () => api)
vi.mock('@/runtime/feedback', () => ({ msg, withLoading: (work: () => unknown) => work() }))
// There is no page to come into view, so the onShow handler runs at once.
vi.mock('@/runtime/page', () => ({ onShow: (show: () => void) => show(), usePage: () => ({ shown: ref(false) }) }))

const common = { id: 1, order_no: '2024013100000001', created_at: '2024-01-31 10:00:00', user_phone: '13800138001', need_pay: '70.00', verify: undefined }
const clinicOrder = (order_status: number, beside: Partial<HospitalOrder> = {}): HospitalOrder => ({
  ...common,
  order_status,
  detail: [{ goods_img: 'treatment/1.jpg', goods_name: '光子嫩肤', goods_price: '2550.05', commission_rate: { a: '70.00' } }],
  company: { name: '禾悦医疗美容门诊部', address: '莲屿南路' },
  validity_note: '（逾期可退）',
  ...beside,
})
/**
 * The status sits inside an object here, where a clinic's order has the bare number.
 */
const shopOrder = (value: number): ServiceOrder => ({
  ...common,
  order_status: { value },
  goods_img: 'treatment/2.jpg',
  goods_names: '设计剪发',
  goods_price: '128.00',
  total_money: '128.00',
  store_id: 5,
  store_name: '剪刀与风发型室',
})

describe('what the page shows', () => {
  it('counts the balance in cents', () => {
    // 255005 less 7000 cents is 248005. Subtracting the decimals as floats could leave a stray
    // remainder.
    expect(fromClinic(clinicOrder(3)).sums).toContainEqual({ label: '到院再付', amount: '2480.05' })
  })

  it.each([
    ['owes nothing at the clinic when no deposit is known', '', 0],
    ['owes the whole price there when there is no deposit', 0, '2550.05'],
  ])('%s', (_case, a, balance) => {
    // An empty deposit is unknown, so no balance is claimed; a 0 is known and leaves the full
    // 2550.05. Both show a deposit of 0.
    const [goods] = clinicOrder(3).detail ?? []
    const { sums } = fromClinic(clinicOrder(3, { detail: [{ ...goods!, commission_rate: { a } }] }))
    expect(sums.map(({ amount }) => amount)).toEqual(['2550.05', 0, balance])
  })

  it('invents nothing for an order without a price or a date', () => {
    // Without a price the balance stays undefined instead of becoming minus 70, and without a date
    // the validity is empty.
    const shown = fromClinic(
      clinicOrder(3, { created_at: '', validity_note: undefined, detail: [{ goods_img: '', goods_name: '水光', commission_rate: { a: '70.00' } }] }),
    )
    expect([shown.validity, shown.sums.map(({ amount }) => amount)]).toEqual(['', [undefined, '70.00', undefined]])
  })

  it('lets a clinic’s order be used for ninety days', () => {
    // From 31 January 2024 it is 29 days to the end of February, 31 more through March and 30
    // through April: ninety in all.
    expect(fromClinic(clinicOrder(3)).validity).toBe('2024-04-30（逾期可退）')
  })

  it('calls money returned only when it is', () => {
    // A refunded order is headed by the state of its refund: status 1 is still under way, a refund
    // without a status counts as done.
    expect(fromClinic(clinicOrder(-4, { refund: { refund_status: 1 } })).order_title).toBe('退款中')
    expect(fromClinic(clinicOrder(-4, { refund: {} })).order_title).toBe('已退款')
  })

  it('knows an order that a shop closed', () => {
    // A shop's 97 becomes the -1 that clinics use, so the page has one value for closed. The
    // shop's goods_names becomes goods_name.
    expect(fromShop(shopOrder(97))).toMatchObject({ order_status: -1, goods: { goods_name: '设计剪发' } })
  })
})

describe('cancelling', () => {
  beforeEach(() => {
    vi.resetAllMocks()
    setActivePinia(createPinia())
  })

  const opened = async (tabType: number) => {
    // 0 opens a clinic's order and 1 a shop's. The first load has to be over, so that there is an
    // order to cancel.
    const page = effectScope().run(() => useOrder('1', tabType))!
    await vi.waitFor(() => expect(page.record.data).toBeDefined())
    return page
  }

  // A clinic's replies look alike, a shop says 1 for done and 0 for refused
  it.each([
    ['a clinic’s order that is closed', 0, -1, 0, true],
    ['a clinic’s order that stays open', 0, 0, 0, false],
    ['a shop’s order that is closed', 1, 97, 1, true],
    ['a shop’s order that stays open', 1, 0, 0, false],
  ])('%s', async (_case, tabType, statusAfter, code, succeeds) => {
    // The first load finds the order open, every later one finds statusAfter. Both APIs are
    // prepared, and tabType decides which is asked.
    api.orderDetail.mockResolvedValueOnce({ data: { data: clinicOrder(0) } }).mockResolvedValue({ data: { data: clinicOrder(statusAfter) } })
    api.lifeOrderDetailData.mockResolvedValueOnce({ data: { data: shopOrder(0) } }).mockResolvedValue({ data: { data: shopOrder(statusAfter) } })
    for (const call of [api.closeOrder, api.closeLifeOrderData]) call.mockResolvedValue({ data: { code, message: '服务器的话' } })

    await (await opened(tabType)).cancel()
    // The clinic answers code 0 both times, so the reloaded status alone tells success from
    // refusal. Success adds a duration and an icon to the server's words.
    expect(msg.mock.calls).toEqual([succeeds ? ['服务器的话', 2500, false, 'success'] : ['服务器的话']])
  })

  it('is offered as long as the server holds the order open, though its hour is over', async () => {
    api.orderDetail.mockResolvedValue({ data: { data: clinicOrder(0) } })
    const { order, tip } = await opened(0)
    // The order dates from January 2024, so its time to pay has run out and the tip says so, while
    // the status stays at the server's 0.
    expect([order.value?.order_status, tip.value.stateTip]).toEqual([0, '超时未支付'])
  })

  it('is told as done when the shop has no word for it', async () => {
    api.lifeOrderDetailData.mockResolvedValueOnce({ data: { data: shopOrder(0) } }).mockResolvedValue({ data: { data: shopOrder(97) } })
    // Done, but without a message, so the page has to supply its own words.
    api.closeLifeOrderData.mockResolvedValue({ data: { code: 1 } })
    await (await opened(1)).cancel()
    expect(msg.mock.calls).toEqual([['订单已取消', 2500, false, 'success']])
  })

  it.each([
    ['is closed all the same', 97, '订单已取消'],
    ['stays open', 0, '网络异常，请稍后再试'],
  ])('tells how things stand when no answer came and the order %s', async (_case, statusAfter, said) => {
    api.lifeOrderDetailData.mockResolvedValueOnce({ data: { data: shopOrder(0) } }).mockResolvedValue({ data: { data: shopOrder(statusAfter) } })
    // The request may have reached the shop although the answer was lost. Loading the order again
    // settles it: 97 is told as cancelled, 0 as a network failure.
    api.closeLifeOrderData.mockRejectedValue({})
    await (await opened(1)).cancel()
    expect(msg.mock.calls.map(([words]) => words)).toEqual([said])
  })
})

it('tells why an order can’t be shown, and keeps what it showed before', async () => {
  setActivePinia(createPinia())
  // Three loads in turn: a reply without an order, a good one, and no answer at all.
  api.orderDetail
    .mockResolvedValueOnce({ data: { message: '订单不存在', data: null } })
    .mockResolvedValueOnce({ data: { data: clinicOrder(3) } })
    .mockRejectedValue({})
  const page = effectScope().run(() => useOrder('1', 0))!
  // The page's own words appear here, not the server's message.
  await vi.waitFor(() => expect(page.record.failure).toBe('没有找到相关内容'))
  await page.record.load()
  await page.record.load()
  // Status 3 comes from the second load; the failed third one must not clear it.
  expect(page.record.data?.order_status).toBe(3)
})
