import { getUserInfo } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { getStorageSync } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'

/** Requests read the token from the phone's storage, which may take a moment to have it. */
const tokenStored = 200

export async function keepToken(token: Token) {
  useSession().setToken(token)
  await wait(tokenStored)
}

/** Asks for the user of the session and keeps it there, unless that session has ended meanwhile, here or in another window. */
export async function fetchUser() {
  const session = useSession()
  const { access_token } = session
  const isCurrent = () => [session.access_token, (getStorageSync('_token') || undefined)?.access_token].every((token) => token === access_token)
  const reply = await getUserInfo()
  const { code, data } = reply.data
  if (code === 0 && data && isCurrent()) {
    session.setUserinfo(data)
    session.setPhone(data.mobile)
  }
  return reply
}

/**
 * Loads the user of the new token into the session, and answers whether the login can go on; a refusal is told. When no
 * answer comes the person is logged in all the same: their record follows.
 */
export async function loadUser(): Promise<boolean> {
  const reply = await fetchUser().catch(() => undefined)
  if (!reply) {
    void completeSession()
    return useSession().hasLogin
  }
  const { code, data, message } = reply.data
  if (code === 0 && data) return true
  msg(message)
  return false
}

/** A session may lack its user because the request for it failed once. Nobody has to hear of that: this asks again. */
export async function completeSession() {
  const session = useSession()
  if (session.hasLogin && !session.userInfo.id) await fetchUser().catch(() => {})
}
