import { readdirSync } from 'node:fs'
import { afterAll, beforeAll, it } from 'vitest'
import { member, startApp, type App } from './browser'
import { people, samples } from './samples'
import { behaviours, buildWatched, watchedApp } from './watched-app'

let app: App
beforeAll(async () => {
  app = await startApp({ folder: await buildWatched() })
})
afterAll(() => app?.close())

const visits = ['app', ...readdirSync('src/features')].flatMap((field) => [
  { field, person: 'guest', mobile: undefined },
  { field, person: 'member', mobile: people[field] ?? member },
])

it.concurrent.each(visits)('$field: every page has something to show to a $person, whatever the server does', { timeout: 600_000 }, async ({ field, mobile }) => {
  const tab = await watchedApp(await app.phone({ as: mobile }), app.url)
  const paths = await tab.pathsOf(field)
  const faulty: string[] = []
  for (const server of behaviours) {
    for (const path of paths) {
      const { query = { id: 1 }, stored = {}, refused = false } = samples[path] ?? {}
      const faults = await tab.visit({ path, query, stored, server, mayRefuse: refused || !mobile })
      const address = `${path}?${new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]))}`
      if (faults.length) faulty.push([`${address}, while the server ${server}:`, ...new Set(faults)].join('\n  '))
    }
  }
  if (faulty.length) throw new Error(`Faults on pages of "${field}":\n\n${faulty.join('\n\n')}\n`)
})
