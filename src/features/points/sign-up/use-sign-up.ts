import { ref } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { existUser } from '@/api/user-centre'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { isMobile } from '@/shared/login/phone-number'
import { useVerifyCode } from '@/shared/sms/use-verify-code'
import { oneAtATime } from '@/shared/changes/use-once'

export interface SignUpFields {
  mobile: string
  verify_code: string
}

/** Phone number and SMS code of somebody who was invited. `register` sends them, and answers whether that went well. */
export function useSignUp(register: (fields: SignUpFields) => Promise<boolean>, isFit?: (mobile: string) => Promise<boolean>) {
  const mobile = ref('')
  const verify_code = ref('')
  const sms = useVerifyCode(mobile, isFit)

  const formSubmit = oneAtATime(async () => {
    if (!mobile.value) return msg('请输入手机号')
    if (!isMobile(mobile.value)) return msg('手机号格式有误')
    if (!verify_code.value) return msg('请输入验证码')
    if (sms.hasCode()) await withLoading(() => register({ mobile: mobile.value, verify_code: verify_code.value }))
  })

  return { mobile, verify_code, sms, formSubmit }
}

/** For people who are new to the app: a number with an account gets no code. `marker` is the one of the reply's two that counts. */
export function useNewcomer(send: (fields: SignUpFields) => Promise<HttpReply<Reply>>, marker: 'code' | 'status_code', done: () => void) {
  /** The number of a registration whose answer got lost. It had no account when it asked for its code. */
  let lost = ''
  const hasArrived = async (mobile: string) => lost === mobile && (await existUser({ mobile }).catch(() => undefined))?.data.status_code === 0

  return useSignUp(
    async (fields) => {
      const reply = (await hasArrived(fields.mobile)) ? { [marker]: 0 } : await answerOf(send(fields))
      lost = reply ? '' : fields.mobile
      const isDone = reply?.[marker] === 0
      if (isDone) done()
      else msg(reply?.message)
      return isDone
    },
    async (mobile) => {
      const reply = await answerOf(existUser({ mobile }))
      if (reply && reply.status_code !== 1) msg('该手机号已经注册')
      return reply?.status_code === 1
    },
  )
}

export type SignUp = ReturnType<typeof useSignUp>
