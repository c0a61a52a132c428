import { cp, mkdtemp, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { button, member, onTop, startApp, titled, type App } from './browser'

let folder: string
let app: App

beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), 'lumivey-'))
  await cp('dist', folder, { recursive: true })
  app = await startApp({ folder })
})

afterEach(async () => {
  await app.close()
  await rm(folder, { recursive: true })
})

const runningVersion = (page: Page) => page.evaluate(() => document.documentElement.dataset.version)
/** The versions that the phone holds, whole or not. */
const versions = (page: Page) => page.evaluate(() => caches.keys())
const isWhole = (page: Page, version?: string) => page.evaluate(async (version) => !!(await caches.match('/', { cacheName: version })), version)

/** Opens the app and waits until the phone holds all of its code. */
async function openKept(path = '/') {
  const page = await app.open(path, { as: member, keepsApp: true })
  const version = await runningVersion(page)
  await expect.poll(() => isWhole(page, version)).toBe(true)
  return page
}

/** Publishes a version in which every file has another name, as after a change of what all pages share. */
async function publish(version: string) {
  const assets = join(folder, 'assets')
  const names = new Set(await readdir(assets))
  const former = /data-version="(\w+)"/.exec(await readFile(join(folder, 'index.html'), 'utf8'))?.[1] ?? ''
  const renamed = (name: string) => (names.has(name) ? name.replace(/(\.\w+)?(\.\w+)$/, `.${version}$2`) : name)
  for (const file of [...names].map((name) => join('assets', name)).concat('sw.js', 'index.html')) {
    const text = await readFile(join(folder, file), 'utf8')
    await writeFile(join(folder, file), text.replace(/[\w.-]+\.(js|css|svg)\b/g, renamed).replaceAll(former, version))
  }
  for (const name of names) await rename(join(assets, name), join(assets, renamed(name)))
}

/** What browsers do by themselves whenever the app starts. */
const lookForUpdate = (page: Page) => page.evaluate(async () => void (await (await navigator.serviceWorker.getRegistration())?.update()))

test('starts without a network, says so, and goes on by itself once it is back', async () => {
  const page = await openKept()
  const phone = page.context()
  await phone.setOffline(true)
  await page.goto(app.url)
  await titled(page, '无网络状态')
  await phone.setOffline(false)
  await onTop(page).getByText('思明区').first().waitFor()
  expect(await onTop(page).getByRole('button', { name: '点击重试' }).count()).toBe(0)

  // A page that nobody has opened yet: its code is there, its data is not
  await phone.setOffline(true)
  await page.goto(`${app.url}/pagesC/life/goods-detail?id=1`)
  await titled(page, '无网络状态')
  await page.goto(`${app.url}/pages/goods/goods?id=1`)
  await titled(page, '无网络状态')
  await button(page, '返回').tap()
  await titled(page, '商品详情')
  await onTop(page).getByRole('button', { name: '加载失败，点击重试' }).waitFor()

  // Nothing but code
  const kept = await page.evaluate(async () => {
    const all = await Promise.all((await caches.keys()).map(async (name) => (await caches.open(name)).keys()))
    return all.flat().map(({ url }) => new URL(url).pathname)
  })
  expect(kept.filter((file) => !/^\/(assets\/.*)?$/.test(file))).toEqual([])
})

test('can be installed: the browser finds no fault with the manifest', async () => {
  const page = await app.open()
  const browser = await page.context().newCDPSession(page)
  const { url, errors } = await browser.send('Page.getAppManifest')
  expect({ url, errors }).toEqual({ url: `${app.url}/manifest.webmanifest`, errors: [] })
  const { installabilityErrors } = await browser.send('Page.getInstallabilityErrors')
  // Whole browsers tell that tests run in a private window
  expect(installabilityErrors.filter(({ errorId }) => errorId !== 'in-incognito')).toEqual([])
})

test('an open window goes on through two releases, which show with the next start', async () => {
  const page = await openKept('/pagesB/set/add-address')
  const version = await runningVersion(page)
  await onTop(page).getByLabel('收货人', { exact: true }).fill('小满')
  for (const next of ['release2', 'release3']) {
    await publish(next)
    await lookForUpdate(page)
    await expect.poll(() => isWhole(page, next)).toBe(true)
  }

  const other = await page.context().newPage()
  await other.goto(app.url)
  expect(await runningVersion(other)).toBe('release3')
  // As it does once nothing loads any more
  await other.evaluate(() => navigator.serviceWorker.controller?.postMessage('release3'))
  await other.waitForTimeout(1000)

  // Code that this window has not needed so far, and that the server no longer has
  await onTop(page).getByRole('button', { name: '选择地区' }).tap()
  await page.getByRole('dialog').getByText('福建省').waitFor()
  expect(await runningVersion(page)).toBe(version)
  expect(await onTop(page).getByLabel('收货人', { exact: true }).inputValue()).toBe('小满')
  await page.close()

  // Former versions go with their last window
  await other.reload()
  await expect.poll(() => versions(other)).toEqual(['release3'])
})

test('whoever leaves before the phone holds the app finds every page after a release', async () => {
  const page = await app.open('/', { as: member, keepsApp: true })
  await expect.poll(() => versions(page)).toHaveLength(1)
  await page.goto('about:blank')
  await publish('next')
  await page.goto(`${app.url}/pages/order/order`)
  await onTop(page).getByRole('tab', { name: '全部' }).waitFor()
})

test('who has to ask the host for code goes on by themselves after a release, and once all of it is there', async () => {
  const page = await app.openAs(member, '/pagesB/set/add-address')
  await onTop(page).getByLabel('收货人', { exact: true }).fill('小满')
  await publish('next')
  await onTop(page).getByRole('button', { name: '选择地区' }).tap()
  await expect.poll(() => runningVersion(page)).toBe('next')
  await expect.poll(() => onTop(page).getByLabel('收货人', { exact: true }).inputValue()).toBe('小满')

  await rename(join(folder, 'assets'), join(folder, 'later'))
  await page.reload()
  await page.waitForTimeout(3000)
  await rename(join(folder, 'later'), join(folder, 'assets'))
  await expect.poll(() => onTop(page).getByLabel('收货人', { exact: true }).inputValue()).toBe('小满')
})

test('a strange page in place of the app changes nothing; without its worker the app comes from the host again', async () => {
  const page = await openKept()
  const version = await runningVersion(page)
  const startPage = await readFile(join(folder, 'index.html'), 'utf8')
  const lookedFor = () => page.waitForTimeout(2000)
  const registered = () => page.evaluate(async () => !!(await navigator.serviceWorker.getRegistration()))

  await rm(join(folder, 'sw.js'))
  await writeFile(join(folder, 'index.html'), '<h1>WLAN')
  await page.reload()
  await lookedFor()
  expect([await runningVersion(page), await registered()]).toEqual([version, true])

  await writeFile(join(folder, 'index.html'), startPage.replaceAll(version!, 'mended'))
  await page.reload()
  await expect.poll(registered).toBe(false)
  await page.reload()
  expect(await runningVersion(page)).toBe('mended')
  await onTop(page).getByText('思明区').first().waitFor()
})
