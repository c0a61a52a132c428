/// <reference lib="webworker" />
/*
 * Keeps the app's code on the phone, so that it starts at once and without a network. Nothing else is kept:
 * what the server says, and its pictures, belong to a person.
 *
 * A version is there whole, or the host is asked for it. What is new shows with the next start; a window that is open
 * goes on with the files of its own version, however many have come since.
 */

export {}
declare const self: ServiceWorkerGlobalScope

// Written in by the build
declare const version: string
declare const files: string[]

/** Lies in a version's cache only when all of its files do. */
const startPage = '/'

self.addEventListener('install', (event) => event.waitUntil(keepVersion().then(() => self.skipWaiting())))
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

/** Where a phone ended this halfway, the next try goes on. */
async function keepVersion() {
  const page = await fetchStartPage()
  const cache = await caches.open(version)
  try {
    await Promise.all(files.map((file) => keep(file, cache)))
    await cache.put(startPage, page)
  } catch (reason) {
    // Without room for two versions the new one comes from the host, until the former one has gone
    if (!(reason instanceof Error && reason.name === 'QuotaExceededError')) throw reason
  }
}

async function fetchStartPage(): Promise<Response> {
  const response = await ask(startPage, { cache: 'no-store' })
  const text = await response.text()
  if (!text.includes(version)) throw new Error('The start page is of another version')
  return new Response(text, { headers: response.headers })
}

async function keep(file: string, cache: Cache) {
  if (await cache.match(file, { ignoreVary: true })) return
  let response = (await kept(file)) ?? (await ask(file, { priority: 'low' }))
  // The browser may have kept the answer of a host that did not have the file yet
  if (!isFile(response)) response = await ask(file, { priority: 'low', cache: 'reload' })
  if (!isFile(response)) throw new Error(`${file} is gone`)
  await cache.put(file, response)
}

/** Whole: an answer that nobody reads to its end, as on a full phone, keeps one of the few connections from the pages. */
async function ask(file: string, options: RequestInit): Promise<Response> {
  const response = await fetch(file, options)
  return new Response(await response.blob(), response)
}

/** In place of a file that is gone many hosts send the start page. */
const isFile = ({ ok, headers }: Response) => ok && !headers.get('Content-Type')?.startsWith('text/html')

/** Files are named after what is in them: it doesn't matter which version brought one. */
const kept = (file: string) => caches.match(file, { ignoreVary: true })

self.addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (origin !== location.origin || request.method !== 'GET') return
  if (pathname.startsWith('/assets/')) event.respondWith(kept(pathname).then((file) => file ?? fetch(request)))
  else if (request.mode === 'navigate' && /^\/(pages[ABC]?\/.*)?$/.test(pathname)) {
    event.respondWith(caches.match(startPage, { cacheName: version, ignoreVary: true }).then((page) => page ?? fetch(request)))
    event.waitUntil(leaveIfRemoved())
  }
})

/**
 * Whoever takes this file off the host, and leaves the start page there, wants the app to come from the host again: it does
 * from the next start on. Errors and the pages of strange networks say nothing.
 */
async function leaveIfRemoved() {
  const answer = await ask(location.href, { cache: 'no-store' })
  const isRemoved = answer.status === 404 || answer.status === 410 || answer.headers.get('Content-Type')?.startsWith('text/html')
  if (!isRemoved) return
  const page = await ask(startPage, { cache: 'no-store' })
  if (page.ok && (await page.text()).includes('data-version=')) await self.registration.unregister()
}

/** A window that has started tells which version runs in it. */
self.addEventListener('message', (event) => event.waitUntil(forgetFormer(event.data as string)))

async function forgetFormer(running: string) {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true })
  if (running !== version || windows.length > 1) return
  const cache = await caches.open(version)
  // In the order in which they came: a newer version may just be on its way
  const names = await caches.keys()
  await Promise.all(names.slice(0, names.indexOf(version)).map((name) => caches.delete(name)))
  // There may be room by now
  if (!(await cache.match(startPage))) await keepVersion()
}
