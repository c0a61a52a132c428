import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { toast } from '@/runtime/feedback'
import { useNewcomer } from './use-sign-up'

const existUser = vi.hoisted(() => vi.fn())
vi.mock('@/api/user-centre', () => ({ existUser }))

const send = vi.fn()
const done = vi.fn()
const start = (marker: 'code' | 'status_code' = 'code') => {
  const signUp = effectScope().run(() => useNewcomer(send, marker, done))!
  signUp.mobile.value = '13600136018'
  signUp.verify_code.value = '12345'
  return signUp
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.resetAllMocks()
  toast.value = undefined
})

it.each(['code', 'status_code'] as const)('goes on when `%s` says so, and tells a refusal', async (marker) => {
  const other = marker === 'code' ? 'status_code' : 'code'
  const signUp = start(marker)
  send.mockResolvedValueOnce({ data: { [marker]: 1, [other]: 0, message: '验证码不正确' } })
  await signUp.formSubmit()
  expect([done.mock.calls.length, toast.value?.title]).toEqual([0, '验证码不正确'])
  send.mockResolvedValueOnce({ data: { [marker]: 0, [other]: 1 } })
  await signUp.formSubmit()
  expect(done).toHaveBeenCalledOnce()
})

it('does not register a second time when only the answer got lost', async () => {
  const signUp = start()
  send.mockRejectedValueOnce({})
  await signUp.formSubmit()
  existUser.mockResolvedValueOnce({ data: { status_code: 0 } })
  await signUp.formSubmit()
  expect([send.mock.calls.length, done.mock.calls.length]).toEqual([1, 1])
})
