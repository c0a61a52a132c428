import type { SocialProof } from '@/api/types/accounts'
import { thirdLogin } from '@/api/social-login'
import { authorise, type SocialIdentity, type SocialProvider } from '@/phone/social-login'
import { getStorageSync, removeStorage, setStorage } from '@/phone/storage'
import { alert, msg, withLoading } from '@/runtime/feedback'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { keepToken } from './session-user'

/** Asks the provider who this is. A refusal or failure is told. */
export async function identify(provider: SocialProvider): Promise<SocialIdentity | undefined> {
  try {
    return await authorise(provider)
  } catch {
    msg('授权失败', 3000)
    return undefined
  }
}

/** What the server is sent about an identity: an open id proves nothing without the provider's own token. */
export const identityFields = ({ type, open_id, unionid, provider_token }: SocialIdentity): SocialProof => ({
  type,
  open_id,
  provider_token,
  ...(type === 'weixin' && { unionid }),
})

/**
 * Logs in with a WeChat or QQ account. "unbound": no phone belongs to it yet, and a binding page goes on
 * with `identityToBind`. "signed in": the session has its token, the user is still to load.
 */
export async function socialLogin(provider: SocialProvider, sends: { clientId?: string } = {}): Promise<'signed in' | 'unbound' | 'failed'> {
  const identity = await identify(provider)
  if (!identity) return 'failed'

  const answer = await withLoading(() => answerOf(thirdLogin({ source: 'app', ...identityFields(identity), ...sends })), '')
  if (answer?.code === 304) {
    remember(identity)
    return 'unbound'
  }
  if (answer?.code !== 0 || !answer.data) {
    if (answer) msg(wordsOf(answer))
    return 'failed'
  }
  await keepToken(answer.data)
  await alert({ title: '登录成功', text: '欢迎开启Lumivey变美之旅', button: '确认' })
  return 'signed in'
}

/** The identity that waits for its phone number. Its token stays out of the storage, where it would outlive its use. */
let waiting: { identity: SocialIdentity; since: number } | undefined
/** A provider's token ends after a while; this is soon enough to be good with all of them. */
const freshFor = 20 * 60_000

function remember(identity: SocialIdentity) {
  waiting = { identity, since: Date.now() }
  const { type, open_id, unionid, name, avatar } = identity
  void setStorage('otherInfos', JSON.stringify({ type, open_id, unionid, name, avatar })).catch(() => {})
}

/** Once it has its number. */
export function forgetIdentity() {
  waiting = undefined
  void removeStorage('otherInfos').catch(() => {})
}

/** The provider is asked again when too much time has passed or the app was started anew. Nothing when the person refuses. */
export async function identityToBind(): Promise<SocialIdentity | undefined> {
  if (waiting && Date.now() - waiting.since < freshFor) return waiting.identity
  const provider = storedProvider()
  if (!provider) {
    msg('请先使用微信或QQ登录')
    return undefined
  }
  const identity = await identify(provider)
  if (identity) remember(identity)
  return identity
}

function storedProvider(): SocialProvider | undefined {
  try {
    return (JSON.parse(getStorageSync('otherInfos')) as Partial<SocialIdentity>).type
  } catch {
    return undefined
  }
}
