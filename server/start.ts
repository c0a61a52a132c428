import { createApp } from './app'
import { answerChat } from './domains/chat'
import { chatSocket } from './frame/socket'
import { accountOf } from './records/accounts'
import { catchUp, createWorld, type World } from './world'

/** A server with a world of its own. `tokens` are those of the server before it, whose people stay signed in. */
export function start(tokens: World['tokens']) {
  const world = createWorld(Date.now, tokens)
  for (const [token, userId] of tokens) if (!accountOf(world, userId)) tokens.delete(token)
  // Calls find everything done that was due; who waits on a socket makes none
  const clock = setInterval(() => catchUp(world), 500).unref()
  const { upgrade, hangUp } = chatSocket(world, answerChat)
  const stop = () => {
    clearInterval(clock)
    hangUp()
  }
  return { app: createApp(world), upgrade, stop }
}
