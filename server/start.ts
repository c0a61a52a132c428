import { createApp } from './app'
import { chatSocket } from './frame/socket'
import { createWorld } from './world'

/** A server for as long as its process runs. What happens on an open chat socket is handed to `chatSocket`. */
export function start() {
  const world = createWorld()
  return { app: createApp(world), upgrade: chatSocket(world) }
}
