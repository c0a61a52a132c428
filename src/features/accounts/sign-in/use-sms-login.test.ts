import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSmsLogin } from './use-sms-login'

const api = vi.hoisted(() => ({ hasRegisterSms: vi.fn(), newLogin: vi.fn() }))
const feedback = vi.hoisted(() => ({ msg: vi.fn(), confirm: vi.fn(async () => true), withLoading: (work: () => Promise<unknown>) => work() }))
const push = vi.hoisted(() => vi.fn())
vi.mock('@/api/login', () => api)
vi.mock('@/runtime/feedback', () => feedback)
vi.mock('@/runtime/navigation', () => ({ push, openPages: () => [] }))

const arrive = vi.fn(async () => {})
const start = () => effectScope().run(() => useSmsLogin({ serverInfo: {}, arrive }))!

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  api.hasRegisterSms.mockResolvedValue({ data: { code: 0, cache_key: 'key', data: null } })
  api.newLogin.mockResolvedValue({ data: { code: 0, data: { access_token: 'a' } } })
})

it('logs in the number that got the code, and no other', async () => {
  const form = start()
  form.mobile.value = '13800138001'
  form.isShow.value = true
  await form.getCode()
  form.code.value = '12345'

  form.mobile.value = '13800138002'
  await form.login()
  expect(api.newLogin).not.toHaveBeenCalled()
  expect(feedback.msg).toHaveBeenLastCalledWith('手机号已更改，请重新获取验证码')

  form.mobile.value = '13800138001'
  await Promise.all([form.login(), form.login()])
  expect(api.newLogin).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ cache_key: 'key', verify_code: '12345', source: 'app' }))
  expect(arrive).toHaveBeenCalledExactlyOnceWith({ access_token: 'a' })
})

it('offers the registration to an unknown number', async () => {
  api.hasRegisterSms.mockResolvedValue({ data: { code: 1, message: '尚未注册', data: { code: 204 } } })
  await start().getCode()
  await vi.waitFor(() => expect(push).toHaveBeenCalledWith('/pages/public/register', { mobile: '' }))
})

it.each([
  ['the words of a refused field before the general ones', { code: 1, message: '失败', data: { validate: '验证码不正确' } }, '验证码不正确'],
  ['that it was refused, when the server says no word', { code: 1, message: '' }, '操作失败，请重试'],
])('tells %s', async (_, data, told) => {
  api.newLogin.mockResolvedValue({ data })
  const form = start()
  Object.assign(form.mobile, { value: '13800138001' })
  Object.assign(form.code, { value: '12345' })
  form.isShow.value = true
  await form.login()
  expect(feedback.msg).toHaveBeenLastCalledWith(told, 2000)
  expect(form.code.value).toBe('12345')
})
