import { ref } from 'vue'
import type { Reply } from '@/api/request'
import { inviteRegisterData } from '@/api/task-centre'
import { existUser } from '@/api/user-centre'
import { msg } from '@/runtime/feedback'
import { usePage } from '@/runtime/page'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { hasAccount } from '@/shared/login/has-account'
import { isMobile } from '@/shared/login/phone-number'
import { useTypedNumber } from '@/shared/login/typed-number'
import { useCodeChange, type CodeChange } from '@/shared/sms/use-code-change'
import { useVerifyCode } from '@/shared/sms/use-verify-code'

export interface SignUpFields {
  mobile: string
  verify_code: string
}

/** Phone number and SMS code of somebody who was invited, and what becomes of them. */
export function useSignUp<Body extends Reply>(change: CodeChange<[SignUpFields], Body>, isFit?: (mobile: string) => Promise<boolean>) {
  const mobile = useTypedNumber()
  const verify_code = ref('')
  const sms = useVerifyCode(mobile, isFit)
  const { run: register } = useCodeChange(sms, { mask: '加载中', ...change })

  async function formSubmit() {
    if (!mobile.value) return msg('请输入手机号')
    if (!isMobile(mobile.value)) return msg('手机号格式有误')
    if (!verify_code.value) return msg('请输入验证码')
    if (sms.hasCode()) await register({ mobile: mobile.value, verify_code: verify_code.value })
  }

  return { mobile, verify_code, sms, formSubmit }
}

/** For people who are new to the app: a number with an account gets no code. */
export function useNewcomer(user_code: string) {
  const page = usePage()
  const change: CodeChange<[SignUpFields], Reply> = {
    send: (fields) => inviteRegisterData({ user_code, source: 'app', ...fields }),
    isDone: ({ mobile }) => hasAccount(mobile),
    done: () => page.push('/pagesA/register-upload/upload'),
  }
  return useSignUp(change, async (mobile) => {
    const reply = await answerOf(existUser({ mobile }))
    if (reply && reply.code !== 1) msg(reply.code === 0 ? '该手机号已经注册' : wordsOf(reply))
    return reply?.code === 1
  })
}

export type SignUp = ReturnType<typeof useSignUp>
