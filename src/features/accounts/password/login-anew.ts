import { msg } from '@/runtime/feedback'
import type { usePage } from '@/runtime/page'
import { endSession } from '@/shared/login/end-session'
import { loginPage } from '@/shared/login/login-pages'

/** A new password ends the session: the person logs in with it. */
export async function loginAnew({ relaunch }: Pick<ReturnType<typeof usePage>, 'relaunch'>) {
  const ended = await endSession(() => relaunch(loginPage, { flag: 1 }))
  // "Something went wrong" alone would sound as if the old password were still good
  if (!ended) msg('新密码已生效，请在设置中退出后重新登录', 3000)
}
