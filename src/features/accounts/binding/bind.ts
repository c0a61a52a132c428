import type { PhoneProof } from '@/api/contract/accounts'
import { oneKeyBinding } from '@/api/social-login'
import { pushClientId } from '@/phone/push'
import { msg, withLoading } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { finishLogin } from '@/shared/login/finish-login'
import { keepToken } from '@/shared/login/session-user'
import { forgetIdentity, identityFields, identityToBind } from '@/shared/login/social-login'

/** Gives the WeChat or QQ identity that just tried to log in its phone number. `proof` shows whose number it is. */
export async function bindIdentity(proof: PhoneProof, refusal?: string) {
  const identity = await identityToBind()
  if (!identity) return
  const { name, avatar } = identity
  const answer = await withLoading(
    async () => answerOf(oneKeyBinding({ source: 'app', ...proof, ...identityFields(identity), name, avatar, clientId: await pushClientId() })),
    '',
  )
  if (!answer) return
  if (answer.code !== 0 || !answer.data) return msg(refusal ?? answer.message)
  msg('绑定成功')
  forgetIdentity()
  await keepToken(answer.data)
  await finishLogin()
}
