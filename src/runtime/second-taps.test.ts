import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { dropSecondTaps } from './second-taps'

const heard: string[] = []
/** What lies at the place where everybody taps: on a page of its own, or on the one that was there. */
const show = (name: string, page = document.createElement('section')) => {
  page.className = 'page'
  page.innerHTML = `<button aria-label="${name}"${name === '提交订单' ? ' class="wary"' : ''}>${name}</button>`
  document.body.replaceChildren(page)
  document.querySelector('button')!.addEventListener('click', () => heard.push(name))
}
const samePage = () => document.querySelector<HTMLElement>('.page')!
function tap(after: number, x = 100) {
  vi.advanceTimersByTime(after)
  for (const type of ['pointerdown', 'click']) {
    const event = new MouseEvent(type, { bubbles: true, cancelable: true, clientX: x, clientY: 700, detail: 1 })
    Object.defineProperty(event, 'timeStamp', { value: performance.now() })
    document.elementFromPoint(x, 700)!.dispatchEvent(event)
  }
}

beforeAll(() => {
  vi.useFakeTimers()
  document.elementFromPoint = () => document.querySelector('button')
  dropSecondTaps()
})
afterAll(() => void vi.useRealTimers())
beforeEach(() => {
  vi.advanceTimersByTime(10_000)
  show('立即购买')
  tap(0)
  heard.length = 0
})

it('further taps on the same button count', () => {
  tap(300)
  tap(300)
  expect(heard).toHaveLength(2)
})

it.each([
  ['at once', 0],
  ['after the server has answered', 2000],
])('they open and order nothing on a page or sheet that came under the finger %s, until there was time to read it', (_case, wait) => {
  vi.advanceTimersByTime(wait)
  show('提交订单')
  for (const after of [250, 300, 700]) tap(after)
  expect(heard).toEqual([])
  tap(1000)
  expect(heard).toEqual(['提交订单'])
})

it('a second tap at the foot of a page that has closed opens no tab', () => {
  const tabs = document.createElement('nav')
  show('我的', tabs)
  tabs.className = 'tab-bar'
  tap(300)
  expect(heard).toEqual([])
  tap(1000)
  tap(300)
  expect(heard).toEqual(['我的', '我的'])
})

it.each([
  ['提交订单', ['提交订单', '提交订单']],
  ['下一张', ['下一张', '下一张', '下一张', '下一张', '下一张']],
])('whoever goes on tapping on a new page means it in the end, and later where it orders: %s', (name, expected) => {
  show(name)
  for (let times = 0; times < 6; times++) tap(500)
  expect(heard).toEqual(expected)
})

it.each([
  ['我的', '', ['我的']],
  ['提交订单', 'wary', []],
])('whoever closes a sheet by a tap beside it has seen what it lay over, but reads an order again: %s', (name, kind, expected) => {
  const sheet = document.createElement('div')
  const under = document.createElement('nav')
  sheet.className = 'layer'
  under.className = 'tab-bar'
  under.innerHTML = `<button class="${kind}">${name}</button>`
  under.addEventListener('click', () => heard.push(name))
  document.body.replaceChildren(under, sheet)
  document.elementFromPoint = () => document.querySelector('.layer') ?? document.querySelector('button')
  vi.advanceTimersByTime(3000)
  tap(0)
  sheet.remove()
  tap(600)
  expect(heard).toEqual(expected)
})

it('taps that fall through a button while it lights up bring no order nearer', () => {
  show('提交订单')
  document.elementFromPoint = () => samePage()
  for (const after of [600, 600]) tap(after)
  document.elementFromPoint = () => document.querySelector('button')
  tap(600)
  expect(heard).toEqual([])
})

it('steady taps on one page count: they take away one picture after another', () => {
  for (let pictures = 0; pictures < 3; pictures++) {
    show('删除图片', samePage())
    tap(500)
  }
  expect(heard).toHaveLength(3)
})

it('a slip on the same page does not take back what the first tap did, nor meet the next row, also when it moves up late', () => {
  document.querySelector('button')!.textContent = '已收藏'
  tap(300)
  vi.advanceTimersByTime(1000)
  tap(0)
  expect(heard).toHaveLength(1)
  vi.advanceTimersByTime(800)
  show('关注', samePage())
  tap(100)
  expect(heard).toHaveLength(1)
})

it('a countdown on a button keeps nobody from tapping it', () => {
  show('')
  for (let seconds = 9; seconds > 5; seconds--) {
    document.querySelector('button')!.textContent = `还剩${seconds}秒`
    vi.advanceTimersByTime(1000)
  }
  document.querySelector('button')!.textContent = '还剩5秒'
  tap(100)
  expect(heard).toHaveLength(1)
})

it('other places answer at once, and so does the way back after another one', () => {
  show('返回')
  tap(400)
  expect(heard).toEqual([])
  tap(400, 300)
  show('返回')
  tap(400, 300)
  show('提交订单')
  tap(400, 200)
  expect(heard).toEqual(['返回', '返回', '提交订单'])
})
