import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { useRegistration } from './use-registration'

const api = vi.hoisted(() => ({ getImageCode: vi.fn(), getVerifyCode: vi.fn(), newRegister: vi.fn() }))
const feedback = vi.hoisted(() => ({ msg: vi.fn(), confirm: vi.fn(async () => true), withLoading: (work: () => Promise<unknown>) => work() }))
const push = vi.hoisted(() => vi.fn())
vi.mock('@/api/login', () => api)
vi.mock('@/api/user-centre', () => ({ getServerInfo: vi.fn(async () => {}) }))
vi.mock('@/runtime/feedback', () => feedback)
vi.mock('@/runtime/navigation', () => ({ push }))

const done = vi.fn()
const start = () => effectScope().run(() => useRegistration(done))!

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  api.getImageCode.mockImplementation(async ({ phone }: { phone: string }) => ({
    data: { code: 0, captcha_image_content: `picture of ${phone}`, captcha_key: `captcha of ${phone}`, data: null },
  }))
  api.getVerifyCode.mockResolvedValue({ data: { code: 0, cache_key: 'key', data: null } })
  api.newRegister.mockResolvedValue({ data: { code: 0, data: null } })
})

/** A form whose number has its SMS code. */
async function filled() {
  const form = start()
  await type(form, '13912345678')
  form.captcha.captcha_code.value = 'ACE7'
  await form.getCode()
  form.verify_code.value = '12345'
  form.password.value = '123456'
  form.isShow.value = true
  return form
}

async function type(form: ReturnType<typeof useRegistration>, mobile: string) {
  form.mobile.value = mobile
  await nextTick()
  await Promise.resolve()
  await Promise.resolve()
}

it('registers the number that got the code', async () => {
  const form = await filled()
  expect(api.getVerifyCode).toHaveBeenCalledWith({ verify_code: 'ACE7', cache_key: 'captcha of 13912345678' })
  await form.register()
  expect(api.newRegister).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ cache_key: 'key', verify_code: '12345', password: '123456', password_confirmation: '123456', source: 'app' }),
  )
  expect(done).toHaveBeenCalledOnce()
})

it('has a new picture ready when another SMS may be asked for', async () => {
  vi.useFakeTimers()
  const form = await filled()
  expect(api.getImageCode).toHaveBeenCalledOnce()
  await vi.advanceTimersByTimeAsync(65_000)
  expect(api.getImageCode).toHaveBeenCalledTimes(2)
  expect(form.captcha.captcha_code.value).toBe('')
  vi.useRealTimers()
})

it('sends nothing more while the page says goodbye', async () => {
  let left = () => {}
  done.mockReturnValueOnce(new Promise<void>((resolve) => (left = resolve)))
  const form = await filled()
  const registering = form.register()
  await vi.waitFor(() => expect(done).toHaveBeenCalled())
  await form.register()
  expect(api.newRegister).toHaveBeenCalledOnce()
  left()
  await registering
})

it('lets the person ask again for a picture that did not come', async () => {
  api.getImageCode.mockRejectedValueOnce({})
  const form = start()
  await type(form, '13912345678')
  await vi.waitFor(() => expect(form.captcha.imgCodeShow.value).toBe(true))
  expect(form.captcha.captchaImg.value).toBe('')
  await form.captcha.fetchCaptcha()
  expect(form.captcha.captchaImg.value).toBe('picture of 13912345678')
})

it.each([
  ['a short password', '请输入6-25位字符密码', (form: Awaited<ReturnType<typeof filled>>) => (form.password.value = '12345')],
  ['no agreement', '请勾选用户协议', (form: Awaited<ReturnType<typeof filled>>) => (form.isShow.value = false)],
  [
    'another number than the one with the code',
    '手机号已更改，请重新获取验证码',
    (form: Awaited<ReturnType<typeof filled>>) => (form.mobile.value = '13987654321'),
  ],
])('sends nothing with %s', async (_, told, spoil) => {
  const form = await filled()
  spoil(form)
  await form.register()
  expect(feedback.msg).toHaveBeenLastCalledWith(told)
  expect(api.newRegister).not.toHaveBeenCalled()
})

it('draws a new picture after a wrong reading', async () => {
  api.getVerifyCode.mockResolvedValue({ data: { code: 1, message: '验证码不正确', data: null } })
  const form = await filled()
  expect(feedback.msg).toHaveBeenLastCalledWith('图形验证码不正确', 2000)
  await vi.waitFor(() => expect(form.captcha.captcha_code.value).toBe(''))
  expect(api.getImageCode).toHaveBeenCalledTimes(2)
  expect(form.btnSubmit.value).toBe(true)
})

it('sends a registered number to the login, and drops the picture of a number that was changed meanwhile', async () => {
  api.getImageCode.mockResolvedValueOnce({ data: { code: 1, data: { validate: '电话 已经存在。' } } })
  const form = start()
  await type(form, '13800138001')
  await vi.waitFor(() => expect(push).toHaveBeenCalledWith('/pages/public/login'))

  let answer: (reply: object) => void = () => {}
  api.getImageCode.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await type(form, '13911111111')
  await type(form, '13922222222')
  answer({ data: { code: 0, captcha_image_content: 'old', captcha_key: 'old', data: null } })
  await vi.waitFor(() => expect(form.captcha.captchaImg.value).toBe('picture of 13922222222'))
})
