/*
 * Plays one SMS-code change to each of its two bad ends and looks at whether the button for a new
 * code is free again.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { useCodeChange } from './use-code-change'
import { useVerifyCode } from './use-verify-code'

vi.mock('@/api/home', () => ({ getVerifyCode: async () => ({ data: { success: true } }) }))
beforeEach(() => void vi.useFakeTimers())

const refusal = { statusCode: 200, data: { code: 1, message: '验证码不正确' }, header: {}, errMsg: '' }

it.each([
  ['no answer came: the code may be used up', () => Promise.reject({}), true],
  ['the server refused: the code is still good', async () => refusal, false],
])('%s', async (_, send, mayAskAnew) => {
  await effectScope().run(async () => {
    const sms = useVerifyCode(ref('13800138001'))
    await sms.getCode()
    // Two seconds of pause and three of counting: the seconds stand at 57, so a free button can
    // only come from `endWait`.
    await vi.advanceTimersByTimeAsync(5000)
    await useCodeChange(sms, { send, isDone: async () => false }).run()
    expect([sms.changeCode.value, sms.isDouble.value]).toEqual([mayAskAnew, mayAskAnew])
  })
})
