import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useChat } from '@/store/chat'
import { chatWith, consult, resume, toChat } from './open-chat'

const { createChat, getMyDetails, push, msg } = vi.hoisted(() => ({
  createChat: vi.fn(),
  getMyDetails: vi.fn(),
  push: vi.fn(),
  msg: vi.fn(),
}))
vi.mock('@/api/chat', () => ({ createChat }))
vi.mock('@/api/user-centre', () => ({ getMyDetails }))
vi.mock('@/runtime/navigation', () => ({ push }))
vi.mock('@/runtime/feedback', () => ({ msg, showLoading: () => {}, hideLoading: () => {} }))

beforeEach(() => {
  setActivePinia(createPinia())
  vi.resetAllMocks()
  getMyDetails.mockResolvedValue({ data: { code: 0 } })
  createChat.mockResolvedValue({ data: { code: 0, data: { id: 7 } } })
})

it.each([
  ['customer service', chatWith.service, '', { type: 0 }],
  ['a hospital', chatWith.hospital, 12, { type: 1, company_id: 12 }],
  ['a doctor', chatWith.doctor, 5, { type: 2, doctor_id: 5 }],
] as const)('opens a chat with %s', async (_, kind, id, sent) => {
  const chat = useChat()
  chat.changeSocket(true)
  await toChat(kind, id)
  expect(createChat).toHaveBeenCalledWith(sent)
  expect(chat.private_user_info).toEqual({ type: 3, chat_id: 7 })
  expect(chat.isSocketOpen).toBe(false)
  expect(push).toHaveBeenCalledWith('/pages/notice/chat', { id: 7 }, undefined)
})

it.each([
  ['refuses', () => createChat.mockResolvedValue({ data: { code: 1, message: '该机构暂未开通咨询' } }), '该机构暂未开通咨询'],
  ['does not answer', () => createChat.mockRejectedValue({ statusCode: undefined, data: '' }), '暂时无法连接，请稍后再试'],
])('tells a person why no chat opens when the server %s', async (_, fail, told) => {
  fail()
  await consult(chatWith.hospital, 12)
  expect(msg).toHaveBeenCalledWith(told)
  expect(push).not.toHaveBeenCalled()
  expect(useChat().private_user_info.type).toBe(-1)
})

it('asks for nothing while nobody is logged in', async () => {
  getMyDetails.mockResolvedValue({ data: { code: 401, message: '请先登录' } })
  await consult(chatWith.hospital, 12)
  await resume(7)
  expect(push).not.toHaveBeenCalled()
  expect(createChat).not.toHaveBeenCalled()
  expect(msg).not.toHaveBeenCalled()
})
