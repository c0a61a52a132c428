import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useRedeeming } from './use-redeeming'

const api = vi.hoisted(() => ({ getordercode: vi.fn(), orderListData: vi.fn(), verifyOrderCode: vi.fn() }))
const feedback = vi.hoisted(() => ({ alert: vi.fn(), msg: vi.fn(), withLoading: (work: () => unknown) => work() }))
vi.mock('@/api/merchant', () => api)
vi.mock('@/runtime/feedback', () => feedback)

const code = '012345678901'
const reply = (body: object) => Promise.resolve({ data: body })
const used = () => reply({ code: 1, message: '该预约码已核销' })
const redeemed = () => reply({ code: 0, data: { data: [{ code }] } })
const lost = () => Promise.reject(new Error('fail'))

const onDone = vi.fn()
beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
  api.getordercode.mockImplementation(() => reply({ code: 0, data: {} }))
})

async function redeem() {
  const page = useRedeeming(1, onDone)
  page.code.value = code
  await page.lookUp()
  await page.redeem()
  return page
}

it('knows a code as redeemed although no answer came, not even to the question about it', async () => {
  api.verifyOrderCode.mockImplementation(lost)
  api.orderListData.mockImplementation(lost)
  const { lookUp } = await redeem()
  expect(onDone).not.toHaveBeenCalled()

  api.getordercode.mockImplementation(used)
  api.orderListData.mockImplementation(redeemed)
  await lookUp()
  expect(feedback.alert).toHaveBeenCalledWith({ text: '验证成功' })
  expect(onDone).toHaveBeenCalled()
})

it.each([
  ['nothing over the login of somebody whose session got lost', { code: 401, message: '请先登录' }, undefined],
  ['that there is no order behind a code', { code: 0, data: null, message: '' }, '没有找到这个预约码的订单'],
])('tells %s', async (_, answer, text) => {
  api.getordercode.mockImplementation(() => reply(answer))
  const page = useRedeeming(1, onDone)
  page.code.value = code
  await page.lookUp()
  expect(page.isAsking.value).toBe(false)
  expect(feedback.alert.mock.calls).toEqual(text ? [[{ text }]] : [])
})

it('never counts a code that was redeemed in another window', async () => {
  api.verifyOrderCode.mockImplementation(used)
  api.orderListData.mockImplementation(redeemed)
  const { lookUp } = await redeem()
  api.getordercode.mockImplementation(used)
  await lookUp()
  expect(feedback.alert).toHaveBeenCalledWith({ text: '该预约码已核销' })
  expect(onDone).not.toHaveBeenCalled()
})
