import { ref, watch } from 'vue'
import { hasRegisterSms, newLogin } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { pushClientId } from '@/phone/push'
import { confirm, msg, withLoading } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { push } from '@/runtime/navigation'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { useTypedNumber } from '@/shared/login/typed-number'
import { useCodeCountdown } from '@/shared/sms/use-code-countdown'
import { oneAtATime } from '@/shared/changes/use-once'
import type { readDeviceFields } from './device-fields'

interface Wishes {
  serverInfo: ReturnType<typeof readDeviceFields>
  arrive: (token: Token) => Promise<void>
}

export function useSmsLogin({ serverInfo, arrive }: Wishes) {
  const mobile = useTypedNumber()
  const code = ref('')
  /** The agreement is accepted. */
  const isShow = useKept('agreed', false)
  const codeLogining = ref(false)
  const sms = useCodeCountdown(mobile)

  watch([mobile, code], () => (codeLogining.value = !mobile.value || !code.value))

  const getCode = () =>
    sms.ask(async (phone) => {
      const answer = await answerOf(hasRegisterSms({ phone }))
      if (!answer) return false
      if (answer.code === 0) {
        sms.cache_key.value = answer.cache_key
        msg(answer.message || '短信验证码发送成功，请注意查收', 2000)
        return true
      }
      if (answer.data?.code === 204) void offerRegistration(phone)
      else msg(answer.data?.validate || wordsOf(answer), 2000)
      return false
    })

  function missing(): string {
    if (!mobile.value) return '请输入手机号码'
    if (!code.value) return '请输入验证码'
    if (!isShow.value) return '请勾选协议'
    // The server knows the number by its code alone: it would log in the number that the code went to
    if (sms.sentTo.value && sms.sentTo.value !== mobile.value) return '手机号已更改，请重新获取验证码'
    return ''
  }

  const login = oneAtATime(async () => {
    const fault = missing()
    if (fault) return msg(fault)
    const answer = await withLoading(
      async () => answerOf(newLogin({ cache_key: sms.cache_key.value, verify_code: code.value, source: 'app', clientId: await pushClientId(), ...serverInfo })),
      '登录中...',
    )
    // The code may be used up
    if (!answer) sms.endWait()
    if (answer?.code === 0 && answer.data) await arrive(answer.data)
    else if (answer) msg(answer.data?.validate || wordsOf(answer), 2000)
  })

  return { mobile, code, isShow, codeLogining, sms, getCode, login }
}

async function offerRegistration(phone: string) {
  if (await confirm({ text: '您的手机号尚未注册，请去注册', confirmText: '去注册' })) push('/pages/public/register', { mobile: phone })
}
