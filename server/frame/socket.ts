import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { World } from '../world'
import { userOfToken } from './sessions'

/** An open connection of a signed-in user, as a domain sees it. */
export interface Line {
  userId: number
  /** What the address asked for. */
  query: URLSearchParams
  tell: (frame: object) => void
}

/** A domain hears every text and the end of a line that it takes. */
export type Answering = (world: World, line: Line) => { hear: (text: string) => void; end: () => void } | undefined

const largestMessage = 64 * 1024

/** Lets in who has a valid token. The address carries that token: it is never logged. */
export function chatSocket(world: World, answer: Answering) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: largestMessage })
  return {
    upgrade(request: IncomingMessage, stream: Duplex, head: Buffer) {
      const query = new URL(request.url ?? '', 'http://local').searchParams
      const token = query.get('access_token') ?? ''
      query.delete('access_token')
      sockets.handleUpgrade(request, stream, head, (socket) => connect(world, socket, token, query, answer))
    },
    /** Phones connect again, to whoever answers then. */
    hangUp: () => sockets.clients.forEach((socket) => socket.close()),
  }
}

function connect(world: World, socket: WebSocket, token: string, query: URLSearchParams, answer: Answering) {
  socket.on('error', () => socket.terminate())
  const userId = userOfToken(world, token)
  /** A session may end while its line is open: then nothing more is told or heard. */
  const whileSignedIn = (work: () => void) => (userOfToken(world, token) === userId ? work() : refuse())
  const refuse = () => socket.close(4401, 'not signed in')
  const line = userId ? answer(world, { userId, query, tell: (frame) => whileSignedIn(() => socket.send(JSON.stringify(frame))) }) : undefined
  if (!line) return refuse()

  socket.on('message', (data, isBinary) => whileSignedIn(() => !isBinary && line.hear(String(data))))
  socket.on('close', line.end)
}
