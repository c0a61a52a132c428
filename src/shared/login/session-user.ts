import { getUserInfo } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { getStorageSync } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { wordsOf } from '@/shared/changes/answer'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'

/** Requests read the token from the phone's storage, which may take a moment to have it. */
const tokenStored = 200

export async function keepToken(token: Token) {
  useSession().setToken(token)
  await wait(tokenStored)
}

let asked = 0
/** The reply that was kept last, and when it was asked for. */
let kept: { at: number; user?: object } = { at: 0 }

/**
 * Asks for the user of the session and keeps it there, unless that session has ended meanwhile, here or in another window,
 * or something newer has come: what was just saved, or the reply to a later request.
 */
export async function fetchUser() {
  const session = useSession()
  const { access_token, userInfo: former } = session
  const at = ++asked
  const isNewest = () => !session.userInfo.id || session.userInfo === former || (session.userInfo === kept.user && at > kept.at)
  const isCurrent = () => [session.access_token, (getStorageSync('_token') || undefined)?.access_token].every((token) => token === access_token)
  const reply = await getUserInfo()
  const { code, data } = reply.data
  if (code === 0 && data && isCurrent() && isNewest()) {
    session.setUserinfo(data)
    kept = { at, user: session.userInfo }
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
  const { code, data } = reply.data
  if (code === 0 && data) return true
  msg(wordsOf(reply.data))
  return false
}

/** For pages that show the member: another phone may have changed the record. When nobody answers, what is known stays in sight. */
export async function renewUser() {
  if (useSession().hasLogin) await fetchUser().catch(() => {})
}

/** A session may lack its user because the request for it failed once. Nobody has to hear of that: this asks again. */
export async function completeSession() {
  if (!useSession().userInfo.id) await renewUser()
}
