import { watch } from 'vue'
import { hasNetwork, networkType, onNetworkChange } from '@/phone/network'
import { lockPortrait } from '@/phone/orientation'
import { getStorageSync, onStoredElsewhere, setStorage } from '@/phone/storage'
import { requestTrack } from '@/phone/tracking'
import { back, openAnew, openPages, push, redirect, topRoute } from '@/runtime/navigation'
import { hideTabDot, setTabBadge } from '@/runtime/tab-bar'
import { wait } from '@/shared/time/wait'
import { useChat } from '@/store/chat'
import { useSession } from '@/store/session'
import { tabs } from './tabs'
import { followPushNotices } from './push'

export function launch() {
  forgetWhoLeft()
  followOtherWindows()
  requestTrack().catch(() => {})
  void loadExecution()
  followPushNotices()
  lockPortrait()
  followNetwork()
  void startWithoutNetwork()
  followPayments()
  followMessages()
}

/** The home tab asks by itself. Who starts elsewhere, or logs in there, sees the mark in the tab bar as well. */
function followMessages() {
  const session = useSession()
  watch(
    () => session.userInfo.id,
    (user) => {
      if (user && topRoute() !== homeTab) void import('@/shared/chat/message-dot').then((messages) => messages.updateMessageDot())
    },
    { immediate: true },
  )
}

/** Whoever left while the server had yet to hear of a payment is led to what became of it. */
function followPayments() {
  const { id } = useSession().userInfo
  if (id && getStorageSync(`payments.${id}`)) void import('@/shared/payment/awaited-payments').then((payments) => payments.followPayments())
}

/** Memory takes what the storage has, and writes nothing back: another window may be about to change it. */
export function restoreSession() {
  const session = useSession()
  const token = getStorageSync('_token')
  // A stored user without a stored token belongs to nobody who is logged in
  if (!token) return session.leave()
  session.enter(token, getStorageSync('userInfo') || {})
  if (!session.userInfo.id) void import('@/shared/login/session-user').then(({ completeSession }) => completeSession())
}

/** Requests go out with the stored token: a window must not go on showing whoever was there before. */
function followOtherWindows() {
  onStoredElsewhere((key) => {
    if (key === null || key === '_token' || key === 'userInfo') restoreSession()
  })
}

const homeTab = 'pages/index/index'

/**
 * Sends a first-time user to the guide, but only when the next start will know about it. Who came by a link wants to
 * see that page: the guide waits for the next plain start.
 */
async function loadExecution() {
  if (topRoute() !== homeTab) return
  const flag = getStorageSync('launchFlag')
  if (flag !== '' && Number(flag) === 1) return
  try {
    await setStorage('launchFlag', true)
  } catch {
    return
  }
  redirect('/pages/index/guide')
}

const noNetworkPage = '/pages/no-network/no-network'

function followNetwork() {
  onNetworkChange(({ isConnected }) => {
    if (!isConnected && `/${topRoute()}` !== noNetworkPage) push(noNetworkPage)
  })
}

/** Whoever starts without a network has nothing to go back to: once it is there, the app starts by itself. */
async function startWithoutNetwork() {
  let isUsed = false
  window.addEventListener('pointerdown', () => (isUsed = true), { once: true, capture: true })
  // An app that did not come from the phone itself has just come by the network. A single request may get lost.
  if (navigator.serviceWorker?.controller ? (await hasNetwork()) || (await hasNetwork()) : (await networkType()) !== 'none') return
  // Who has begun to do something meanwhile hears of it from what they do
  if (isUsed || `/${topRoute()}` === noNetworkPage) return
  const [first] = openPages()
  push(noNetworkPage)
  const told = openPages().at(-1)
  while (!(await hasNetwork())) await wait(2000)
  if (!first || openPages().at(-1) !== told) return
  if (openPages().length > 2) back()
  else openAnew(first)
}

/** What is unread, who they are and what they chat about is the business of the person who has just left, also when the next one is there at once. */
function forgetWhoLeft() {
  const session = useSession()
  const chat = useChat()
  watch(
    () => session.access_token,
    (_, former) => {
      if (!former) return
      for (const { path } of tabs) {
        hideTabDot(path)
        setTabBadge(path, '')
      }
      session.setPhone('')
      session.setVidewStatus(0)
      chat.forget()
    },
    { flush: 'sync' },
  )
}
