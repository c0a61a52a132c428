import type { PhoneProof } from '@/api/types/accounts'
import { oneKeyBinding, thirdLogin } from '@/api/social-login'
import type { Token } from '@/api/types/accounts'
import { pushClientId } from '@/phone/push'
import type { SocialIdentity } from '@/phone/social-login'
import { msg } from '@/runtime/feedback'
import { oneAtATime } from '@/shared/changes/use-once'
import { finishLogin } from '@/shared/login/finish-login'
import { keepToken } from '@/shared/login/session-user'
import { forgetIdentity, identityFields, identityToBind } from '@/shared/login/social-login'
import type { CodeCountdown } from '@/shared/sms/use-code-countdown'
import { useCodeChange } from '@/shared/sms/use-code-change'

interface Wishes {
  /** Shows whose number it is; nothing when that is not known. */
  proof: () => Promise<PhoneProof | undefined>
  /** Of the code that proves the number. */
  sms?: Pick<CodeCountdown, 'endWait'>
  /** Instead of the server's words. */
  refusal?: string
}

/** Gives the WeChat or QQ identity that just tried to log in its phone number. */
export function useNumberForIdentity({ proof, sms = { endWait() {} }, refusal }: Wishes) {
  let token: Token | null | undefined

  const { run: bind } = useCodeChange(sms, {
    mask: '',
    accepts: ({ code, data }) => code === 0 && !!data,
    send: async (identity: SocialIdentity, shown: PhoneProof) => {
      const { name, avatar } = identity
      return oneKeyBinding({ source: 'app', ...shown, ...identityFields(identity), name, avatar, clientId: await pushClientId() })
    },
    // Only an identity with a number can log in
    async isDone(identity) {
      const { data: reply } = await thirdLogin({ source: 'app', ...identityFields(identity) })
      token = reply.code === 0 ? reply.data : undefined
      return !!token
    },
    async done({ reply }) {
      msg('绑定成功')
      forgetIdentity()
      const session = reply?.data ?? token
      if (session) await keepToken(session)
      await finishLogin()
    },
    failed: ({ reply, words }) => msg((reply && refusal) || words),
  })

  return oneAtATime(async () => {
    const shown = await proof()
    const identity = shown && (await identityToBind())
    if (identity) await bind(identity, shown)
  })
}
