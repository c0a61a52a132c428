import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { toast } from '@/runtime/feedback'
import { useNewcomer } from './use-sign-up'

const { existUser, send, done } = vi.hoisted(() => ({ existUser: vi.fn(), send: vi.fn(), done: vi.fn() }))
vi.mock('@/api/user-centre', () => ({ existUser }))
vi.mock('@/api/task-centre', () => ({ inviteRegisterData: send }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ push: done }) }))

const start = () => {
  const signUp = effectScope().run(() => useNewcomer('7'))!
  signUp.mobile.value = '13600136018'
  signUp.verify_code.value = '12345'
  return signUp
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.resetAllMocks()
  toast.value = undefined
})

it('tells a refusal, and goes on after a success', async () => {
  const signUp = start()
  send.mockResolvedValueOnce({ data: { code: 1, message: '验证码不正确' } })
  await signUp.formSubmit()
  expect([done.mock.calls.length, toast.value?.title]).toEqual([0, '验证码不正确'])
  send.mockResolvedValueOnce({ data: { code: 0 } })
  await signUp.formSubmit()
  expect(done).toHaveBeenCalledOnce()
})

it('does not register a second time when only the answer got lost', async () => {
  const signUp = start()
  send.mockRejectedValueOnce({})
  await signUp.formSubmit()
  existUser.mockResolvedValueOnce({ data: { code: 0 } })
  await signUp.formSubmit()
  expect([send.mock.calls.length, done.mock.calls.length]).toEqual([1, 1])
})
