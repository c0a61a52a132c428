import { effectScope, ref, type EffectScope } from 'vue'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { usePayment, type PaymentOptions } from './use-payment'

const { pay, msg, alert } = vi.hoisted(() => ({ pay: vi.fn(), msg: vi.fn(), alert: vi.fn() }))
const shown = ref(true)
vi.mock('@/phone/payment', () => ({ pay }))
vi.mock('@/runtime/feedback', () => ({ msg, alert, showLoading: vi.fn(), hideLoading: vi.fn() }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown }) }))

const reply = (body: object) => ({ data: { message: '', data: 'order info', ...body } })
const announce = vi.fn()
const isPaid = vi.fn()
const onPaid = vi.fn()

let scope: EffectScope
const payment = (options: Partial<PaymentOptions<string>> = {}) => scope.run(() => usePayment<string>({ announce, isPaid, onPaid, ...options }))!

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  shown.value = true
  scope = effectScope()
  announce.mockResolvedValue(reply({}))
  pay.mockResolvedValue('success')
  isPaid.mockResolvedValue(false)
})
afterEach(() => scope.stop())

it('starts one payment for two quick taps', async () => {
  const { confirm, payType } = payment()
  payType.value = 2
  await Promise.all([confirm(), confirm()])
  expect(announce).toHaveBeenCalledExactlyOnceWith(2)
  expect(pay).toHaveBeenCalledExactlyOnceWith('alipay', 'order info')
})

it.each([
  ['the person cancelled', () => pay.mockResolvedValue('cancel'), () => expect(msg).toHaveBeenCalledWith('支付失败')],
  ['the server refused', () => announce.mockResolvedValue(reply({ message: 'Error', status_code: 4010 })), () => expect(alert.mock.calls[0]?.[0].text).toBe('4010')],
  ['no answer came', () => announce.mockRejectedValue({}), () => expect(msg).toHaveBeenCalled()],
])('says so and frees the button when %s', async (_case, prepare, check) => {
  prepare()
  const { confirm, isDouble } = payment()
  await confirm()
  check()
  expect(isDouble.value).toBe(1)
  await vi.advanceTimersByTimeAsync(9000)
  expect(isPaid).not.toHaveBeenCalled()
})

it('polls through failures until the order reads as paid, and opens the result once', async () => {
  isPaid.mockRejectedValueOnce({}).mockResolvedValueOnce(false)
  isPaid.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 4000, true)))
  const { confirm, isDouble } = payment()
  await confirm()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(onPaid).toHaveBeenCalledExactlyOnceWith('order info')
  expect(isPaid).toHaveBeenCalledTimes(4)
  expect(isDouble.value).toBe(0)
})

it.each([
  ['while it polls', async (confirm: () => Promise<unknown>) => confirm()],
  [
    'before the provider answered',
    async (confirm: () => Promise<unknown>) => {
      pay.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 1000, 'success')))
      void confirm()
      await vi.advanceTimersByTimeAsync(10)
    },
  ],
])('asks nothing more when the page is closed %s', async (_case, start) => {
  await start(payment().confirm)
  scope.stop()
  await vi.advanceTimersByTimeAsync(30_000)
  expect(isPaid).not.toHaveBeenCalled()
})

it('waits with the result while another page covers this one', async () => {
  shown.value = false
  isPaid.mockResolvedValue(true)
  await payment().confirm()
  await vi.advanceTimersByTimeAsync(3000)
  expect(onPaid).not.toHaveBeenCalled()
  shown.value = true
  await vi.advanceTimersByTimeAsync(0)
  expect(onPaid).toHaveBeenCalledOnce()
})
