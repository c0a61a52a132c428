import type { SocialProvider } from '@/phone/social-login'
import { finishLogin } from '@/shared/login/finish-login'
import { socialLogin } from '@/shared/login/social-login'
import { oneAtATime } from '@/shared/changes/use-once'

/** WeChat or QQ login from a page of its own. `bindPhone` opens the page for an identity that has no number yet. */
export const loginWith = oneAtATime(async (provider: SocialProvider, bindPhone: () => void, sends?: { clientId?: string }) => {
  const outcome = await socialLogin(provider, sends)
  if (outcome === 'signed in') await finishLogin()
  if (outcome === 'unbound') bindPhone()
})
