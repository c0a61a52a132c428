import { getUserInfo } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { getStorageSync } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'
import { answerOf } from '@/shared/changes/answer'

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
  const { status_code, data } = reply.data
  if (status_code === 0 && data && isCurrent()) {
    session.setUserinfo(data)
    session.setPhone(data.mobile)
  }
  return reply
}

/** Loads the user of the new token into the session. Answers whether there is one now; a refusal is told. */
export async function loadUser(): Promise<boolean> {
  const answer = await answerOf(fetchUser())
  if (!answer) return false
  if (answer.status_code === 0 && answer.data) return true
  msg(answer.message)
  return false
}

/** A session may lack its user because the request for it failed once. Nobody has to hear of that: this asks again. */
export async function completeSession() {
  const session = useSession()
  if (session.hasLogin && !session.userInfo.id) await fetchUser().catch(() => {})
}
