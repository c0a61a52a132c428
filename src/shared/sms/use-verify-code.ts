import type { Ref } from 'vue'
import { getVerifyCode } from '@/api/home'
import { hideKeyboard } from '@/phone/keyboard'
import { msg } from '@/runtime/feedback'
import { noAnswer, refused } from '@/shared/changes/answer'
import { isMobile } from '@/shared/login/phone-number'
import { useCodeCountdown } from './use-code-countdown'

/** "获取验证码" beside a phone number: checks the number, has the code sent and counts down. `isFit` may turn a number down, and tells why. */
export function useVerifyCode(mobile: Readonly<Ref<string>>, isFit: (mobile: string) => Promise<boolean> = async () => true) {
  const countdown = useCodeCountdown(mobile)

  async function getCode() {
    hideKeyboard()
    if (!mobile.value) return
    if (!isMobile(mobile.value)) return msg('手机号格式有误')
    await countdown.ask(async (number) => (await isFit(number)) && send(number))
  }

  /** False when the code went to another number than the one that stands there now; the person is told. */
  function hasCode(): boolean {
    const { sentTo } = countdown
    if (!sentTo.value || sentTo.value === mobile.value) return true
    msg('手机号已更改，请重新获取验证码')
    return false
  }

  return { ...countdown, getCode, hasCode }
}

async function send(mobile: string): Promise<boolean> {
  try {
    const { data } = await getVerifyCode({ mobile })
    msg(data.message || (data.success ? '' : refused), 2000)
    return data.success
  } catch {
    msg(noAnswer)
    return false
  }
}
