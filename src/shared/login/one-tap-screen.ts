import { watch } from 'vue'
import { oneKeyLogin } from '@/api/social-login'
import { deviceInfo } from '@/phone/device'
import { oneTap, type OneTapResult } from '@/phone/one-tap'
import type { SocialProvider } from '@/phone/social-login'
import { hideLoading, msg, showLoading, withLoading } from '@/runtime/feedback'
import { openPages, push } from '@/runtime/navigation'
import { oneAtATime } from '@/shared/changes/use-once'
import { wait } from '@/shared/time/wait'
import { useSession } from '@/store/session'
import { answerOf } from '@/shared/changes/answer'
import { bindingPage, loginPage } from './login-pages'
import { oneTapApp } from './one-tap-app'
import { keepToken, loadUser } from './session-user'
import { socialLogin } from './social-login'

const numberReady = 2000
const patience = 10_000

/** Whether the carrier knows the number of this phone. */
export async function findNumber(): Promise<boolean> {
  const known = await Promise.race([prefetchNumber(), wait(patience)]).catch(() => false)
  if (known) await wait(numberReady)
  else oneTap.close()
  return Boolean(known)
}

async function prefetchNumber(): Promise<boolean> {
  await oneTap.init(oneTapApp().appid)
  return oneTap.prefetch()
}

const failed = '登录失败，请重新登录'

/** The carrier's login screen lies over the page that asked. Settles when it is closed, whether somebody logged in or not. */
export function openOneTapScreen(): Promise<void> {
  let settle = () => {}
  const closed = new Promise<void>((resolve) => (settle = resolve))

  function close() {
    oneTap.close()
    settle()
  }

  async function finish() {
    if (await withLoading(loadUser, '')) close()
  }

  async function exchange(token: string) {
    const answer = await withLoading(() => answerOf(oneKeyLogin({ source: 'app', ...oneTapApp(), token })), '')
    if (answer?.code === 0 && answer.data) {
      await keepToken(answer.data)
      await finish()
    } else if (answer) {
      msg(failed)
    }
  }

  async function onResult(result: OneTapResult) {
    if (result.kind === 'token') await exchange(result.token)
    else if (result.kind === 'closed') settle()
    else msg(failed, 3000)
    // There the screen was closed with the result; elsewhere the person may try again
    if (deviceInfo().platform === 'ios') settle()
  }

  const loginWith = oneAtATime(async (provider: SocialProvider) => {
    const outcome = await socialLogin(provider)
    if (outcome === 'signed in') await finish()
    if (outcome === 'unbound') {
      close()
      push(bindingPage)
    }
  })

  function openLoginPage() {
    close()
    useSession().setSYInitStatus(1)
    push(loginPage)
  }

  const widgets: Record<string, () => unknown> = {
    customView_one: openLoginPage,
    customView_two: () => loginWith('weixin'),
    customView_three: () => loginWith('qq'),
  }

  // Whoever opens a push notice meanwhile wants to see its page
  void closed.then(watch(() => openPages().at(-1), close))

  showLoading({ title: '', limit: 5000 })
  // A screen that never tells whether it opened must not keep the next login from starting
  const silent = setTimeout(settle, patience)
  oneTap.open({
    onWidget: (id) => void widgets[id]?.(),
    onOpen: (shown) => {
      clearTimeout(silent)
      hideLoading()
      if (shown) return
      msg(failed, 3000)
      settle()
    },
    onResult,
  })
  return closed
}
