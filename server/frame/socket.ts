import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { World } from '../world'
import { userOfToken } from './sessions'

/** What a domain does with the open socket of a signed-in user. */
export type Connected = (world: World, userId: number, socket: WebSocket) => void

const largestMessage = 64 * 1024

/** Lets in who has a valid token. The address carries that token: it is never logged. */
export function chatSocket(world: World, connected: Connected = () => {}) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: largestMessage })
  return (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    const token = new URL(request.url ?? '', 'http://local').searchParams.get('access_token') ?? ''
    const userId = userOfToken(world, token)
    sockets.handleUpgrade(request, stream, head, (socket) => {
      socket.on('error', () => socket.terminate())
      if (userId) connected(world, userId, socket)
      else socket.close(4401, 'not signed in')
    })
  }
}
