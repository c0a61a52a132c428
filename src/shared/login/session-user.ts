import { getUserInfo } from '@/api/login'
import type { Token } from '@/api/types/accounts'
import { msg } from '@/runtime/feedback'
import { wait } from '@/shared/wait'
import { useSession } from '@/store/session'
import { answerOf } from '@/shared/answer'

/** Requests read the token from the phone's storage, which may take a moment to have it. */
const tokenStored = 200

export async function keepToken(token: Token) {
  useSession().setToken(token)
  await wait(tokenStored)
}

/** Loads the user of the new token into the session. Answers whether there is one now; a refusal is told. */
export async function loadUser(): Promise<boolean> {
  const answer = await answerOf(getUserInfo())
  if (!answer) return false
  if (answer.status_code !== 0 || !answer.data) {
    msg(answer.message)
    return false
  }
  const session = useSession()
  session.setUserinfo(answer.data)
  session.setPhone(answer.data.mobile)
  return true
}
