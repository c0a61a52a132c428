import { bindingThird, untyingThird } from '@/api/social-login'
import type { SocialProvider } from '@/phone/social-login'
import { msg } from '@/runtime/feedback'
import { answerOf } from '@/shared/changes/answer'
import { useServerSwitch } from '@/shared/forms/use-server-switch'
import { identify, identityFields } from '@/shared/login/social-login'

/** Whether the user may log in with an account of this provider; the switch binds and unbinds it. */
export const useBinding = (provider: SocialProvider) => useServerSwitch({ write: (on) => (on ? bind(provider) : unbind(provider)) })

async function bind(provider: SocialProvider): Promise<boolean> {
  const identity = await identify(provider)
  if (!identity) return false
  const answer = await answerOf(bindingThird({ ...identityFields(identity), name: identity.name }))
  if (answer && answer.code !== 0) msg(answer.message || '绑定失败，请重试')
  return answer?.code === 0
}

async function unbind(type: SocialProvider): Promise<boolean> {
  const answer = await answerOf(untyingThird({ type }))
  if (answer) msg(answer.code === 0 ? '解绑成功' : answer.message || '解绑失败，请重试')
  return answer?.code === 0
}
