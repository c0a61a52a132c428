import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { loadEnv, runnerImport, type HttpServer, type Plugin, type PreviewServer, type ViteDevServer } from 'vite'
import { answerKinds } from '../build/answer-kinds.ts'

const served = /^\/((api|laravel-sms|simulated|image|tiles|download)(\/|$)|(guarantee|account-cancel-agree)\.html)/
const folder = import.meta.dirname

/** Runs the local server inside Vite's, on its port: for `vite` and `vite preview` alike. */
export function localServer(): Plugin {
  return {
    name: 'lumivey-local-server',
    // The tests walk through the app as it comes, whatever somebody has set for their own use
    config: (_, { mode }) => (mode === 'test' ? { envDir: false } : undefined),
    configureServer: (server) => mount(server, (reload) => server.watcher.on('all', (_event, file) => isCode(file) && reload())),
    configurePreviewServer: (server) => mount(server),
  }
}

const isCode = (file: string) => file.startsWith(folder) && /\.(ts|json)$/.test(file) && !file.endsWith('.test.ts')

function mount({ middlewares, httpServer, config }: ViteDevServer | PreviewServer, onChange?: (reload: () => void) => void) {
  // Tools that only read the configuration never start a server
  if (!httpServer) return
  if (config.envDir) Object.assign(process.env, loadEnv(config.mode, config.envDir, ['SEEDED_PASSWORD', 'THIRD_PARTY_LOGIN']))
  const tokens = new Map<string, number>()
  // Loaded apart from the configuration, so that an edit does not restart Vite as well
  const load = async () => {
    const { module } = await runnerImport<typeof import('./start')>(join(folder, 'start.ts'), { plugins: [answerKinds()] })
    const { app, ...server } = module.start(tokens)
    return { answer: getRequestListener(app.fetch, { overrideGlobalObjects: false }), ...server }
  }
  let running = load()
  // Calls tell of it too; the next change of the code tries again
  running.catch((fault: Error) => console.error(`The local server does not start: ${fault.message}`))

  let waiting: NodeJS.Timeout | undefined
  let latest = running
  onChange?.(() => {
    clearTimeout(waiting)
    waiting = setTimeout(() => {
      const next = (latest = load())
      next.then(
        (server) => {
          if (next !== latest) return server.stop()
          running.then(({ stop }) => stop()).catch(() => {})
          running = next
          console.info('The local server runs its new code. It has forgotten everything but who is signed in.')
        },
        (fault: Error) => console.error(`The local server goes on with its former code: ${fault.message}`),
      )
    }, 300)
  })

  middlewares.use((request, response, next) => {
    if (!served.test(request.url ?? '')) return next()
    running.then(({ answer }) => answer(request, response)).catch(next)
  })
  const sockets: HttpServer = httpServer
  sockets.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/wss/')) running.then(({ upgrade }) => upgrade(request, socket, head)).catch(() => socket.destroy())
  })
}
