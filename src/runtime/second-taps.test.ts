import { beforeAll, beforeEach, expect, it } from 'vitest'
import { dropSecondTaps } from './second-taps'

const heard: string[] = []
let now = 0
/** What lies at the place where everybody taps: on a page of its own, or on the one that was there. */
const show = (name: string, page = document.createElement('section')) => {
  page.className = 'page'
  page.innerHTML = `<button class="${name === '返回' ? 'back' : ''}">${name}</button>`
  document.body.replaceChildren(page)
  document.querySelector('button')!.addEventListener('click', () => heard.push(name))
}
function tap(after: number, x = 100) {
  now += after
  for (const type of ['pointerdown', 'click']) {
    const event = new MouseEvent(type, { bubbles: true, cancelable: true, clientX: x, clientY: 700, detail: 1 })
    Object.defineProperty(event, 'timeStamp', { value: now })
    document.querySelector('button')!.dispatchEvent(event)
  }
}

beforeAll(() => {
  document.elementFromPoint = () => document.querySelector('button')
  dropSecondTaps()
})
beforeEach(() => {
  heard.length = 0
  now += 10_000
  show('立即购买')
  tap(0)
})

it('further taps on the same button count', () => {
  tap(300)
  tap(300)
  expect(heard).toHaveLength(3)
})

it('they open and order nothing that came under the finger meanwhile, until there was time to see it', () => {
  show('提交订单')
  tap(500)
  tap(900)
  expect(heard).toEqual(['立即购买'])
  tap(1100)
  expect(heard).toEqual(['立即购买', '提交订单'])
})

it('on the same page only a slip counts for nothing: it would take back what the first one did, or meet the next row', () => {
  document.querySelector('button')!.textContent = '已收藏'
  tap(300)
  expect(heard).toHaveLength(1)
  show('删除图片', document.querySelector<HTMLElement>('.page')!)
  for (let times = 0; times < 3; times++) tap(500)
  expect(heard).toHaveLength(4)
})

it('other places answer at once, and so does the way back', () => {
  show('返回')
  tap(400)
  show('提交订单')
  tap(400, 200)
  expect(heard).toEqual(['立即购买', '返回', '提交订单'])
})
