import { ref, toRef, watch } from 'vue'
import { login as requestLogin } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { pushClientId } from '@/phone/push'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { useDraft } from '@/shared/forms/use-draft'
import { oneAtATime } from '@/shared/changes/use-once'
import type { readDeviceFields } from './device-fields'

interface Wishes {
  serverInfo: ReturnType<typeof readDeviceFields>
  arrive: (token: Token) => Promise<void>
}

export function usePasswordLogin({ serverInfo, arrive }: Wishes) {
  const accont = toRef(
    useDraft(() => ({ accont: '' })),
    'accont',
  )
  const password = ref('')
  const passwordLogining = ref(true)

  const disableIncomplete = () => (passwordLogining.value = !accont.value || !password.value)
  watch([accont, password], disableIncomplete)

  const login = oneAtATime(async () => {
    if (disableIncomplete()) return msg(accont.value ? '请输入密码' : '请输入手机号码', 1000)
    if (password.value.length < 6) return msg('请输入6-25位字符密码', 1000)
    const answer = await withLoading(
      async () => answerOf(requestLogin({ mobile: accont.value, password: password.value, source: 'app', clientId: await pushClientId(), ...serverInfo })),
      '登录中...',
    )
    if (answer?.code === 0 && answer.data) await arrive(answer.data)
    else if (answer) msg(wordsOf(answer), 2000)
  })

  return { accont, password, passwordLogining, login }
}
