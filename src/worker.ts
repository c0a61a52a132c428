/// <reference lib="webworker" />
/*
 * Keeps the app's code on the phone, so that it starts at once and without a network. Nothing else is kept:
 * what the server says, and its pictures, belong to a person.
 *
 * Files are named after what is in them, so those of two versions lie side by side. What is new shows with the next
 * start; a window that is open goes on with the files of its own version.
 */

import type { KeepRequest } from './app/keep-app'

declare const self: ServiceWorkerGlobalScope

// Written in by the build
declare const version: string
/** What the start page asks for, and the code of all other pages. */
declare const files: { first: string[]; others: string[] }

const cacheName = 'app'
const openCache = () => caches.open(cacheName)
const startPage = `/?version=${version}`

self.addEventListener('install', (event) => event.waitUntil(Promise.all([keepStartPage(), keep(files.first)]).then(() => self.skipWaiting())))
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

async function keepStartPage() {
  const response = await fetch('/', { cache: 'no-store' })
  const text = await response.text()
  if (!text.includes(version)) throw new Error('The start page is of another version')
  await (await openCache()).put(startPage, new Response(text, { headers: response.headers }))
}

async function keep(addresses: string[]) {
  const cache = await openCache()
  await Promise.all(
    addresses.map(async (address) => {
      if (await cache.match(address)) return
      const response = await fetch(address)
      // In place of a file that is gone many hosts send the start page
      if (!response.ok || isPage(response)) throw new Error(`${address} is gone`)
      await cache.put(address, response)
    }),
  )
}

const isPage = ({ headers }: Response) => !!headers.get('Content-Type')?.startsWith('text/html')

self.addEventListener('fetch', (event) => {
  const { request, resultingClientId } = event
  const { origin, pathname } = new URL(request.url)
  if (origin !== location.origin || request.method !== 'GET') return
  if (pathname.startsWith('/assets/')) event.respondWith(kept(pathname, request))
  else if (request.mode === 'navigate' && /^\/(pages[ABC]?\/.*)?$/.test(pathname)) {
    event.respondWith(kept(startPage, request))
    event.waitUntil(leaveIfRemoved(resultingClientId))
  }
})

async function kept(address: string, request: Request): Promise<Response> {
  return (await caches.match(address, { cacheName, ignoreVary: true })) ?? fetch(request)
}

/** Whoever published a mistake takes this file away: then the app starts anew, from the network. */
async function leaveIfRemoved(windowId: string) {
  const answer = await fetch(location.href, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
  const isRemoved = answer && (answer.status === 404 || answer.status === 410 || isPage(answer))
  if (!isRemoved) return
  // Without a window this worker would end with its registration
  const window = await windowOf(windowId)
  await self.registration.unregister()
  await caches.delete(cacheName)
  await window?.navigate(window.url)
}

/** The window that a page was just asked for. It takes a moment to be there. */
async function windowOf(id: string): Promise<WindowClient | undefined> {
  for (let tries = 0; tries < 50; tries++) {
    const window = await self.clients.get(id)
    if (window instanceof WindowClient) return window
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  return undefined
}

self.addEventListener('message', (event) => {
  const answer = keepMore(event.data as KeepRequest).catch(() => false)
  event.waitUntil(answer.then((isMore) => event.ports[0]?.postMessage(isMore)))
})

const portion = 100

/** Answers whether there is more to fetch. */
async function keepMore({ running, others }: KeepRequest): Promise<boolean> {
  const cache = await openCache()
  const there = (await cache.keys()).map(({ url }) => url.slice(location.origin.length))
  const missing = others ? files.others.filter((file) => !there.includes(file)) : []
  await keep(missing.slice(0, portion))
  if (missing.length > portion) return true

  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  if (running !== version || windows.length > 1) return false
  // Nobody runs an older version any more
  const needed = new Set([startPage, ...files.first, ...files.others])
  await Promise.all(there.filter((file) => !needed.has(file)).map((file) => cache.delete(file)))
  return false
}
