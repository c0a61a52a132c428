import { withLoading } from '@/runtime/feedback'
import { back, navigationOf, openPages, switchTab } from '@/runtime/navigation'
import type { Path } from '@/runtime/pages'
import { useSession } from '@/store/session'
import { isLoginPage } from './login-pages'
import { loadUser } from './session-user'

/** After a login on a page of its own: loads the user and goes back to the page that asked. */
export async function finishLogin() {
  if (!(await withLoading(loadUser, ''))) return
  const session = useSession()
  session.setSYInitStatus(0)
  returnTo(session.shanIntoWebView)
}

/** Somebody went on to another page, such as that of a push notice, while the login was under way: there they stay. */
export const hasGoneOn = () => !isLoginPage(openPages().at(-1)?.path ?? '')

/** To a tab, else back to the topmost page of this route, else to the page under the login pages. */
export function returnTo(route: Path | '') {
  if (hasGoneOn()) return leaveLoginPages()
  if (route && switchTab(route)) return
  const pages = openPages()
  const asked = pages.findLastIndex(({ path }) => path === route)
  if (asked < 0) leaveLoginPages()
  else if (asked < pages.length - 1) back(pages.length - 1 - asked)
}

/** Nobody who has logged in is left on a page for logging in. */
export function leaveLoginPages() {
  const pages = [...openPages()]
  const under = pages.findLastIndex(({ path }) => !isLoginPage(path))
  if (under < 0) switchTab('/pages/index/index')
  else if (under < pages.length - 1) back(pages.length - 1 - under)
  else pages.filter(({ path }) => isLoginPage(path)).forEach((page) => navigationOf(page).back())
}
