import { connectionDropped, onConnectionSimulated } from './simulated/state'

export interface SocketEvents {
  open: () => void
  /** A text that arrived. Files are not for this app. */
  text: (text: string) => void
  /** It closed, or never opened. Not told when the app itself closed it. */
  closed: () => void
}

export interface PhoneSocket {
  /** Answers whether the text was handed over. */
  send: (text: string) => boolean
  /** From then on nothing is heard of it any more. */
  close: () => void
}

/** Opens a socket. Its address may carry a token: no error names it. */
export function openSocket(url: string, timeout: number, events: SocketEvents): PhoneSocket {
  let socket: WebSocket | undefined
  let isOver = false

  function end() {
    if (isOver) return
    isOver = true
    clearTimeout(patience)
    stopListening()
    if (socket?.readyState === WebSocket.OPEN) socket.close()
  }

  function fail() {
    if (isOver) return
    end()
    events.closed()
  }

  const patience = setTimeout(fail, timeout)
  const stopListening = onConnectionSimulated(() => connectionDropped() && fail())

  try {
    if (connectionDropped()) throw new Error('offline')
    socket = new WebSocket(url)
    socket.addEventListener('open', () => {
      // Given up half-way it is closed now: browsers write the address of one that is closed before into their log
      if (isOver) return socket?.close()
      clearTimeout(patience)
      events.open()
    })
    socket.addEventListener('message', ({ data }) => !isOver && typeof data === 'string' && events.text(data))
    socket.addEventListener('close', fail)
    socket.addEventListener('error', fail)
  } catch {
    queueMicrotask(fail)
  }

  return {
    close: end,
    send(text) {
      if (isOver || socket?.readyState !== WebSocket.OPEN) return false
      socket.send(text)
      return true
    },
  }
}
