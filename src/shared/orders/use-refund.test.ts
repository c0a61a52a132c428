import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSession } from '@/store/session'
import { useRefund } from './use-refund'

const { stateNow, file, onFiled, msg, redirect, consult } = vi.hoisted(() => ({
  stateNow: vi.fn(),
  file: vi.fn(),
  onFiled: vi.fn(),
  msg: vi.fn(),
  redirect: vi.fn(),
  consult: vi.fn(),
}))
vi.mock('@/runtime/feedback', () => ({ msg }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ redirect }), onUnload: () => {} }))
vi.mock('@/shared/chat/open-chat', () => ({ consult, chatWith: { service: 0 } }))

// As a local shop's server sends it: the reasons of the second cause have other numbers
const ownWords = '99'
const form = {
  refund_reson_type: [
    { value: '0', name: '个人原因' },
    { value: '1', name: '商家原因' },
  ],
  refund_reson: [
    [
      { value: '0', name: '计划有变' },
      { value: '2', name: '想换一家店' },
      { value: ownWords, name: '反馈其他原因' },
    ],
    [
      { value: '10', name: '约不到时间' },
      { value: ownWords, name: '反馈其他原因' },
    ],
  ],
  note: {},
}

const reply = (code: number, message = '') => ({ statusCode: 200, data: { code, message } })

beforeEach(() => {
  vi.resetAllMocks()
  file.mockResolvedValue(reply(0))
  setActivePinia(createPinia())
  useSession().hasLogin = true
})

const scope = effectScope()
const opened = () => scope.run(() => useRefund({ orderId: 7, form, ownWords, file, stateNow, onFiled }))!
const sent = () => file.mock.lastCall?.[0]

it('sends the first reason when nothing was chosen, once for two taps', async () => {
  const { submit, agree } = opened()
  submit()
  await Promise.all([agree(), agree()])
  expect(file).toHaveBeenCalledExactlyOnceWith({ type: '0', reason: '0', text: '计划有变', isOwnText: false })
  expect(onFiled).toHaveBeenCalledOnce()
})

it('keeps each cause’s reason and text apart', async () => {
  const { type, answer, asked, submit, agree } = opened()
  type.value = '1'
  expect(answer.value.reason).toBe('10')
  answer.value.reason = ownWords
  submit()
  expect(asked.value).toBe(false)
  expect(msg).toHaveBeenCalledWith('请描述下您的原因')

  answer.value.text = '技师调走了'
  type.value = '0'
  answer.value.reason = '2'
  submit()
  await agree()
  expect(sent()).toMatchObject({ type: '0', reason: '2', text: '想换一家店' })

  type.value = '1'
  submit()
  await agree()
  expect(sent()).toEqual({ type: '1', reason: ownWords, text: '技师调走了', isOwnText: true })
})

it('tells a refusal in the server’s words and leads to customer service, in place of the form', async () => {
  file.mockResolvedValue(reply(1, '订单已核销，不能退款'))
  const { asked, question, submit, agree } = opened()
  submit()
  await agree()
  expect(onFiled).not.toHaveBeenCalled()
  expect(asked.value).toBe(true)
  expect(question.value).toMatchObject({ text: '订单已核销，不能退款', rtBtn: '联系客服' })

  await agree()
  expect(consult).toHaveBeenCalledWith(0, '', redirect)
  submit()
  expect(question.value.rtBtn).toBe('确定')
})

it('waits for the login when the session has ended', async () => {
  file.mockImplementation(async () => {
    useSession().logout()
    return reply(401, '请先登录')
  })
  const { asked, question, submit, agree } = opened()
  submit()
  await agree()
  expect(asked.value).toBe(false)
  expect(question.value.rtBtn).toBe('确定')
})

it('knows a refund whose answer got lost by the order itself', async () => {
  file.mockRejectedValue({})
  stateNow.mockResolvedValue(-4)
  const { submit, agree } = opened()
  submit()
  await agree()
  expect(onFiled).toHaveBeenCalledOnce()
  expect(msg).not.toHaveBeenCalled()
})

it.each([
  ['the order is as it was', () => stateNow.mockResolvedValue(3)],
  ["the order can't be asked for either", () => stateNow.mockRejectedValueOnce({}).mockResolvedValue(3)],
])('lets the person try again when no answer came and %s', async (_case, answer) => {
  file.mockRejectedValueOnce({})
  answer()
  const { asked, submit, agree } = opened()
  submit()
  await agree()
  expect(msg).toHaveBeenCalledWith(expect.stringContaining('网络'))
  expect(asked.value).toBe(true)
  await agree()
  expect(onFiled).toHaveBeenCalledOnce()
})
