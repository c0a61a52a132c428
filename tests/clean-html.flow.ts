/*
 * Bundles the HTML cleaner into one script, puts it into a page of the running app and compares
 * what it returns for small pieces of HTML. The helper clean() carries each string into the
 * browser and the result back, so parsing and the spelling of styles are the browser's own.
 * Results are compared as text, down to the order of attributes.
 */
import { build, type Rollup } from 'vite'
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Page } from 'playwright-core'
import { startApp, type App } from './browser'

/** How HTML is read decides what is dangerous in it, so the cleaner is tested where it works: in a real browser. */
let app: App
/**
 * Shared by all tests here. Loading another address in it would drop the injected cleaner.
 */
let page: Page

beforeAll(async () => {
  // Nothing is written to disk. The iife format with a name makes the exports reachable as the
  // global cleaner, and without code splitting the first output holds everything.
  const bundles = await build({
    logLevel: 'warn',
    build: {
      write: false,
      lib: { entry: 'src/shared/components/clean-html.ts', formats: ['iife'], name: 'cleaner' },
      rolldownOptions: { output: { codeSplitting: false } },
    },
  })
  const [{ output }] = bundles as [Rollup.RollupOutput]
  app = await startApp()
  // An app page rather than a blank one, since picture paths are expected under the app's own
  // address.
  page = await app.open()
  await page.addScriptTag({ content: output[0].code })
})
afterAll(() => app?.close())

/**
 * JSON.stringify turns the HTML into a script literal, so quotes and the tab inside one of the
 * links arrive unchanged.
 */
const clean = (html: string) => page.evaluate<string>(`cleaner.cleanHtml(${JSON.stringify(html)})`)

// Unwanted attributes go while their element stays, but script, iframe, form, style, svg and math
// go with all they hold. Colors come back as the browser writes them, #f00 as rgb(255, 0, 0), and
// its parser adds the tbody.
it.each([
  ['<script>alert(1)</script>好', '好'],
  ['<iframe src="https://evil.example"></iframe>好', '好'],
  ['<p onclick="alert(1)" id="app" class="floating">好</p>', '<p>好</p>'],
  ['<a href="javascript:alert(1)">好</a>', '<a>好</a>'],
  ['<a href=" jAvA\tscript:alert(1)">好</a>', '<a>好</a>'],
  ['<a href="/pages/goods/goods?id=3">好</a>', '<a href="/pages/goods/goods?id=3">好</a>'],
  ['<a href="https://lumivey.example/a">好</a>', '<a href="https://lumivey.example/a">好</a>'],
  ['<form action="https://evil.example"><input name="密码"></form>好', '好'],
  ['<style>body{display:none}</style>好', '好'],
  ['<p style="position:fixed;inset:0;color:#f00">好</p>', '<p style="color: rgb(255, 0, 0);">好</p>'],
  ['<p style="background-color:url(https://evil.example/track)">好</p>', '<p>好</p>'],
  ['<p style="color:rgb(1, 2, 3)">好</p>', '<p style="color: rgb(1, 2, 3);">好</p>'],
  ['<p style="color:var(--x);background:url(https://evil.example/track) red">好</p>', '<p style="background-color: red;">好</p>'],
  ['<svg><a xlink:href="javascript:alert(1)"><text>好</text></a></svg>', ''],
  ['<math><mtext><table><mglyph><style><img src=x onerror=alert(1)></style></mglyph></table></mtext></math>', ''],
  ['<table><tr><td colspan="2">好</td></tr></table>', '<table><tbody><tr><td colspan="2">好</td></tr></tbody></table>'],
])('cleans %s', async (html, expected) => expect(await clean(html)).toBe(expected))

/**
 * The color that words get when they were light and the ground meant for them is dropped.
 */
const dark = 'rgb(34, 35, 39)'
it.each([
  ['ground beside the style', '<table><tr><td bgcolor="333333"><font color="#fff">好</font></td></tr></table>', ['rgb(51, 51, 51)', 'rgb(255, 255, 255)']],
  ['ground in one word with a picture', '<p style="color:#fff;background:#c00 url(a.jpg)">好</p>', ['rgb(204, 0, 0)', 'rgb(255, 255, 255)']],
  ['ground that did not come along', '<p style="color:#fff;background:linear-gradient(red,blue)">好</p>', [undefined, dark]],
  ['ground without its words’ color', '<p style="background:#222">好</p>', ['rgb(34, 34, 34)', 'rgb(255, 255, 255)']],
])('keeps words readable: %s', async (_case, html, expected) => {
  const cleaned = await clean(html)
  // The quote or blank before the name keeps color from matching inside background-color. A
  // missing property gives undefined, as the gradient case expects.
  const colorOf = (name: string) => new RegExp(`[" ]${name}: ([^;]+);`).exec(cleaned)?.[1]
  expect([colorOf('background-color'), colorOf('color')]).toEqual(expected)
})

it('has tables and blanks of a word processor fit a phone, and lets phone numbers pass', async () => {
  // Widths and heights in pixels go, 900 being wider than the phone's 375, while a share such as
  // 50% stays.
  expect(await clean('<table width="900" height="80"><tr><td width="450">好</td><td width="50%">的</td></tr></table>')).toBe(
    '<table><tbody><tr><td>好</td><td width="50%">的</td></tr></tbody></table>',
  )
  // A run of four blanks shrinks to one wide space, and a single hard blank becomes an ordinary
  // one.
  expect(await clean('地址：&nbsp; &nbsp;&nbsp;湖滨南路&nbsp;88号')).toBe('地址：\u2003湖滨南路 88号')
  // In Wingdings the letter l is drawn as a bullet. The font is dropped, so the letter itself has
  // to become one.
  expect(await clean('<span style="font-family:Wingdings">l<span>&nbsp; </span></span>孕期禁用')).toMatch(/^<span>•<span>.+孕期禁用$/)
  expect(await clean('<a href="tel:0592-5551234">打电话</a>')).toBe('<a href="tel:0592-5551234">打电话</a>')
})

it('keeps pictures, brings their paths under the image base and loads them late', async () => {
  const late = 'loading="lazy" decoding="async"'
  // A relative path gets the image base in front; the full address below keeps its own.
  expect(await clean('<img src="treatment/1.jpg" onerror="alert(1)">')).toBe(`<img src="${app.url}/image/treatment/1.jpg" ${late}>`)
  expect(await clean('<img src="https://lumivey.example/1.jpg">')).toBe(`<img src="https://lumivey.example/1.jpg" ${late}>`)
  // No phone can show these
  expect(await clean('<img src="data:image/svg+xml,x">好<img src="file:///C:/Temp/clip.jpg"><br>')).toBe('好<br>')
})
