import { thirdPartyLogin } from '@/api/login'
import { oneTap } from '@/phone/one-tap'
import { hideLoading, showLoading } from '@/runtime/feedback'
import { push, topRoute } from '@/runtime/navigation'
import { onShow, usePage } from '@/runtime/page'
import { useSession } from '@/store/session'
import { fallbackPage, loginPage } from './login-pages'
import { oneTapApp } from './one-tap-app'
import { openOneTapScreen } from './one-tap-screen'
import { wait } from './session-user'

/**
 * For a page or component that needs a user. Its page becomes the one that a login returns to;
 * `returnTo` names another one.
 */
export function useLoginGuard({ returnTo }: { returnTo?: string } = {}) {
  const session = useSession()
  const page = usePage()
  const record = () => session.setShanIntoWebView(returnTo ?? page.path)

  session.setshanCurrentView(page.path)
  // A component may join a page that shows already
  if (page.shown.value) record()
  onShow(record)

  /** Runs the action for a user; a guest gets to log in first. */
  function guarded(action: () => unknown) {
    if (session.hasLogin) return void action()
    showLoading({ title: '' })
    void startLogin()
  }

  return { guarded, init: startLogin }
}

let run: Promise<void> | undefined
let leaving = false

/**
 * Starts a login, also without a page. While one is under way nothing new begins: neither for a second tap,
 * nor for the other requests that were refused with the same lost session.
 */
export function startLogin(): Promise<void> {
  if (leaving) return Promise.resolve()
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

async function login() {
  const way = await findWay()
  hideLoading()
  if (way === 'one-tap') return openOneTapScreen()
  if (way === fallbackPage) oneTap.close()
  if (`/${topRoute()}` !== way) push(way)
}

const numberReady = 2000
const patience = 10_000

/** The carrier's one-tap screen where it is offered and knows the phone's number, else one of the pages. */
async function findWay(): Promise<'one-tap' | typeof loginPage | typeof fallbackPage> {
  if (!(await isOneTapOffered())) return loginPage
  const hasNumber = await Promise.race([prefetchNumber(), wait(patience)]).catch(() => false)
  if (!hasNumber) return fallbackPage
  await wait(numberReady)
  return 'one-tap'
}

export async function isOneTapOffered(): Promise<boolean> {
  try {
    const { data } = await thirdPartyLogin()
    return data.code === 0 && Number(data.data) === 1
  } catch {
    return false
  }
}

async function prefetchNumber(): Promise<boolean> {
  await oneTap.init(oneTapApp().appid)
  return oneTap.prefetch()
}
