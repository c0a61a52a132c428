import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { runnerImport, type Connect, type HttpServer, type Plugin } from 'vite'

const served = /^\/((api|laravel-sms|simulated|image|tiles|download)(\/|$)|(guarantee|account-cancel-agree)\.html)/

/** Runs the local server inside Vite's, on its port: for `vite` and `vite preview` alike. */
export function localServer(): Plugin {
  return {
    name: 'lumivey-local-server',
    configureServer: ({ middlewares, httpServer }) => mount(middlewares, httpServer),
    configurePreviewServer: ({ middlewares, httpServer }) => mount(middlewares, httpServer),
  }
}

function mount(middlewares: Connect.Server, httpServer: HttpServer | null) {
  // Tools that only read the configuration never start a server. The code is loaded apart from the
  // configuration, so that an edit does not restart the server and throw away what people did in it.
  if (!httpServer) return
  const started = runnerImport<typeof import('./start')>(join(import.meta.dirname, 'start.ts')).then(({ module }) => {
    const { app, upgrade } = module.start()
    return { answer: getRequestListener(app.fetch, { overrideGlobalObjects: false }), upgrade }
  })

  middlewares.use((request, response, next) => {
    if (!served.test(request.url ?? '')) return next()
    started.then(({ answer }) => answer(request, response)).catch(next)
  })
  httpServer.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/wss/')) started.then(({ upgrade }) => upgrade(request, socket, head)).catch(() => socket.destroy())
  })
}
