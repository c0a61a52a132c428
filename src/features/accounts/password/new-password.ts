import { login } from '@/api/login'
import { setPassword } from '@/api/user-centre'
import { pushClientId } from '@/phone/push'
import { msg } from '@/runtime/feedback'
import type { usePage } from '@/runtime/page'
import { inFirstWords } from '@/shared/changes/answer'
import { endSession } from '@/shared/login/end-session'
import { loginPage } from '@/shared/login/login-pages'

/** The server tells of a password only to whoever logs in with it. */
export async function isPassword(mobile: string, password: string): Promise<boolean> {
  const { data } = await login({ mobile, password, source: 'app', clientId: await pushClientId() })
  return data.code === 0
}

export const savePassword = async (fields: Parameters<typeof setPassword>[0]) => inFirstWords(await setPassword(fields))

/** A new password ends the session: the person logs in with it. */
export async function loginAnew({ relaunch }: Pick<ReturnType<typeof usePage>, 'relaunch'>) {
  const ended = await endSession(() => relaunch(loginPage, { flag: 1 }))
  // "Something went wrong" alone would sound as if the old password were still good
  if (!ended) msg('新密码已生效，请在设置中退出后重新登录', 3000)
}
