import { onScopeDispose } from 'vue'
import { config } from '@/api/request'
import { getMyDetails } from '@/api/user-centre'
import { openSocket, type PhoneSocket } from '@/phone/socket'
import { setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { onHide, onShow, usePage } from '@/runtime/page'
import { useChat } from '@/store/chat'
import { receive } from './frames'

/** The app has one socket. It belongs to the page that connected last. */
let current: PhoneSocket | undefined

const connectDelay = 500
/** How long to wait before each further attempt to come back. */
const pauses = [1000, 2000, 3000, 5000]
/** A line that held for so long works: when it breaks, the next one is tried soon. One that dies right after its greeting does not. */
const steadyTime = 10_000

interface Host {
  /** Where this page connects. Carries the token: no log and no message may name it. */
  SocketUrl: () => string
  /** Answers false when the connection is of no use yet: another one is tried later. */
  onOpen?: () => Promise<boolean>
  onClose?: () => unknown
  /** Something arrived, and the store has it: its kind. */
  onFrame?: (key: string) => unknown
  /** Told to the server when the page is left. */
  farewell?: object
}

/** Keeps the chat socket open while its page shows. */
export function useChatSocket({ SocketUrl, onOpen, onClose, onFrame, farewell }: Host) {
  const chat = useChat()
  const page = usePage()
  let socket: PhoneSocket | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let attempts = 0
  let openedAt = Infinity

  /** Connects at once. */
  function wssInit() {
    closeSocket()
    current?.close()
    const address = SocketUrl()
    if (!address || !page.shown.value) return
    const mine = openSocket(address, config.socketTimeout, {
      async open() {
        openedAt = performance.now()
        chat.changeSocket(true)
        if ((await onOpen?.()) === false && mine === socket) comeBack()
      },
      text(text) {
        const key = receive(text)
        if (key === 'LOGIN') void checkSession()
        if (key) onFrame?.(key)
      },
      closed: comeBack,
    })
    socket = current = mine
  }

  function comeBack() {
    if (performance.now() - openedAt > steadyTime) attempts = 0
    openedAt = Infinity
    closeSocket()
    timer = setTimeout(wssInit, pauses[Math.min(attempts++, pauses.length - 1)])
  }

  function closeSocket() {
    clearTimeout(timer)
    socket?.close()
    if (current === socket) {
      current = undefined
      chat.changeSocket(false)
    }
    socket = undefined
    onClose?.()
  }

  /** A session that has ended elsewhere has no chat. */
  async function checkSession() {
    const asked = socket
    const reply = await getMyDetails().then(
      ({ data }) => data,
      () => undefined,
    )
    if (!reply || reply.code === 0 || asked !== socket) return
    msg(reply.message)
    void setStorage('intoType', '2').catch(() => {})
    closeSocket()
  }

  const send = (frame: object): boolean => !!socket?.send(JSON.stringify(frame))

  function leave() {
    if (farewell) send(farewell)
    closeSocket()
  }

  onShow(() => {
    closeSocket()
    attempts = 0
    timer = setTimeout(wssInit, connectDelay)
  })
  onHide(leave)
  // Also when a lost session takes the content off its page
  onScopeDispose(leave)

  return { wssInit, send, closeSocket, isConnecting: () => !!socket }
}
