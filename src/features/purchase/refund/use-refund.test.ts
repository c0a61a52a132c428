import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSession } from '@/store/session'
import { ownWords } from './reasons'
import { useRefund } from './use-refund'

const { refundOrder, msg, back, redirect, consult } = vi.hoisted(() => ({ refundOrder: vi.fn(), msg: vi.fn(), back: vi.fn(), redirect: vi.fn(), consult: vi.fn() }))
vi.mock('@/api/order', () => ({ refundOrder }))
vi.mock('@/runtime/feedback', () => ({ msg }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ back, redirect }) }))
vi.mock('@/shared/chat/open-chat', () => ({ consult, chatWith: { service: 0 } }))

beforeEach(() => {
  vi.resetAllMocks()
  setActivePinia(createPinia())
  useSession().hasLogin = true
  refundOrder.mockResolvedValue({ data: { message: 'Success' } })
})

const scope = effectScope()
const form = () => scope.run(() => useRefund('7'))!
const sent = () => refundOrder.mock.lastCall?.[0]

it('sends the first reason when nothing was chosen, once for two taps, and goes back', async () => {
  const { submit, agree } = form()
  submit()
  await Promise.all([agree(), agree()])
  expect(refundOrder).toHaveBeenCalledExactlyOnceWith({ order_id: '7', refund_reson: 0, order_refunds: '', refund_other_reson: '使用红包重新下单' })
  expect(back).toHaveBeenCalledOnce()
})

it('keeps each group’s reason and text apart', async () => {
  const { group, answer, asked, submit, agree } = form()
  group.value = 1
  answer.value.reason = ownWords
  submit()
  expect(asked.value).toBe(false)
  expect(msg).toHaveBeenCalledWith('请描述下您的原因')

  answer.value.text = '医生调走了'
  group.value = 0
  answer.value.reason = 2
  submit()
  await agree()
  expect(sent()).toMatchObject({ refund_reson: 2, refund_other_reson: '太忙了，没时间前往' })

  group.value = 1
  submit()
  await agree()
  expect(sent()).toMatchObject({ refund_reson: 7, refund_other_reson: '医生调走了' })
})

it('tells a refusal in the server’s words and leads to customer service, in place of the form', async () => {
  refundOrder.mockResolvedValue({ data: { message: '订单已核销，不能退款' } })
  const { asked, question, submit, agree } = form()
  submit()
  await agree()
  expect(back).not.toHaveBeenCalled()
  expect(asked.value).toBe(true)
  expect(question.value).toMatchObject({ text: '订单已核销，不能退款', rtBtn: '联系客服' })

  await agree()
  expect(consult).toHaveBeenCalledWith(0, '', redirect)
  submit()
  expect(question.value.rtBtn).toBe('确定')
})

it('waits for the login when the session has ended', async () => {
  refundOrder.mockImplementation(async () => {
    useSession().logout()
    return { data: { status_code: 401, message: '请先登录' } }
  })
  const { asked, question, submit, agree } = form()
  submit()
  await agree()
  expect(asked.value).toBe(false)
  expect(question.value.rtBtn).toBe('确定')
})

it('lets the person try again when no answer came', async () => {
  refundOrder.mockRejectedValueOnce({})
  const { asked, submit, agree } = form()
  submit()
  await agree()
  expect(msg).toHaveBeenCalledWith(expect.stringContaining('网络'))
  expect(asked.value).toBe(true)
  await agree()
  expect(back).toHaveBeenCalledOnce()
})
