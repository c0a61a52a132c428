import { thirdPartyLogin } from '@/api/login'
import { hideLoading, showLoading } from '@/runtime/feedback'
import { openPages, push, topRoute } from '@/runtime/navigation'
import { onShow, usePage } from '@/runtime/page'
import type { Path } from '@/runtime/pages'
import { useSession } from '@/store/session'
import { fallbackPage, isLoginPage, loginPage } from './login-pages'

/** For a page or component that needs a user. Its page becomes the one that a login returns to. */
export function useLoginGuard() {
  const session = useSession()
  const page = usePage()
  const record = () => session.setShanIntoWebView(page.path)

  session.setshanCurrentView(page.path)
  onShow(record)

  const init = () => startLogin()

  /** Runs the action for a user; a guest gets to log in first. */
  function guarded(action: () => unknown) {
    if (session.hasLogin) return void action()
    showLoading({ title: '' })
    void init()
  }

  return { guarded, init }
}

/** Whoever has gone to another page meanwhile is not asked to log in any more. */
function fromHere() {
  const here = openPages().at(-1)
  return () => openPages().at(-1) === here
}

let run: Promise<void> | undefined
/** Set by the last one who asked for a login. */
let isWanted = () => true
let leaving = false

/**
 * Starts a login, also without a page. While one is under way nothing new begins: neither for a second tap,
 * nor for the other requests that were refused with the same lost session.
 */
export function startLogin(): Promise<void> {
  if (leaving) return Promise.resolve()
  isWanted = fromHere()
  // A session can also get lost on a page that works without one
  const asking = `/${topRoute()}` as Path
  if (!isLoginPage(asking)) useSession().setShanIntoWebView(asking)
  return (run ??= login().finally(() => (run = undefined)))
}

/** Ends a session on purpose: a reply that calls it lost starts no login meanwhile. */
export async function whileLeaving<Result>(work: () => Promise<Result>): Promise<Result> {
  leaving = true
  try {
    return await work()
  } finally {
    leaving = false
  }
}

/** The carrier's one-tap screen where it is offered and knows the phone's number, else one of the pages. */
async function login() {
  // Most people are logged in: what only a login needs is loaded with the first one
  const [offered, oneTap] = await Promise.all([isOneTapOffered(), import('./one-tap-screen').catch(() => undefined)])
  const hasNumber = offered && (await oneTap?.findNumber())
  if (!isWanted()) return hideLoading()
  if (oneTap && hasNumber) return oneTap.openOneTapScreen()
  hideLoading()
  const page = offered ? fallbackPage : loginPage
  if (`/${topRoute()}` !== page) push(page)
}

export async function isOneTapOffered(): Promise<boolean> {
  try {
    const { data } = await thirdPartyLogin()
    return data.code === 0 && Number(data.data) === 1
  } catch {
    return false
  }
}
