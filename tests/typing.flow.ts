import type { Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { answer, button, compose, member, onTop, startApp, type, type App } from './browser'

let app: App
beforeAll(async () => {
  app = await startApp()
})
afterAll(() => app?.close())

const field = (page: Page, name: string) => onTop(page).getByRole('textbox', { name }).or(onTop(page).getByRole('searchbox', { name })).first()
const back = async (page: Page, characters: number) => {
  for (let moved = 0; moved < characters; moved++) await page.keyboard.press('ArrowLeft')
}

it.concurrent.each([
  ['a row of a form', '/pagesB/set/add-address', '收货人'],
  ['a row of several lines', '/pagesB/set/add-address', '详细地址'],
  ['a long text', '/pagesA/news-detail/add-ask', '问题描述'],
  ['a title that wraps', '/pagesA/news-detail/add-ask', '问题'],
  ['a paragraph of an article', '/pagesA/news-detail/createArticle/create-two', '第1段'],
  ['a comment', '/pagesA/news-detail/new_detail?articles_id=8', '评论'],
  ['a chat', '/pages/notice/chat?id=1', '消息'],
  ['a search', '/pages/wiki/product-wiki', '输入您要找的项目'],
  ['a search in the title bar', '/pagesB/hospital/search?id=1', '冰点脱毛'],
])('Chinese is written and corrected in %s', async (_, path, name) => {
  const page = await app.openAs(member, path)
  const text = field(page, name)
  await text.tap()
  await type(page, '李明 8号')
  await back(page, 4)
  await type(page, '小满')
  await type(page, '在')
  expect(await text.inputValue()).toBe('李小满在明 8号')
})

it.concurrent.each([
  ['a phone number', '/pagesB/set/add-address', '手机号', '13800138001'],
  ['a card number', '/pagesB/partner/banding-bank', '卡号', '6222021388901234567'],
  ['a sum', '/pagesA/replenish/info', '消费金额', '1280.55'],
])('a digit in the middle of %s is corrected, and no other changes', async (_, path, name, number) => {
  const page = await app.openAs(path.includes('partner') ? '13800138002' : member, path)
  const figures = name === '手机号' ? onTop(page).getByPlaceholder(name) : field(page, name)
  await figures.tap()
  await type(page, number)
  await back(page, 2)
  // Where it is full, a further digit finds no room
  if (name !== '卡号') await type(page, '7')
  expect(await figures.inputValue()).toBe(number)
  await page.keyboard.press('Backspace')
  await type(page, '9')
  expect(await figures.inputValue()).toBe(`${number.slice(0, -3)}9${number.slice(-2)}`)
})

it.concurrent.each([
  ['a phone number', '/pagesB/set/add-address', '手机号', '+86 １３８ ００１３ ８００１', '13800138001'],
  ['an SMS code', '/pagesB/set/revise-phone', '请输入验证码', '１２３４５', '12345'],
  ['a card number', '/pagesB/partner/banding-bank', '请准确输入您的银行卡号', '６２２２ ０２１３', '62220213'],
  ['an ID number', '/pagesB/partner/banding-bank', '请准确输入身份证号码', '３５０１０４１９９００１０１００１Ｘ', '35010419900101001X'],
  ['a sum', '/pagesA/replenish/info', '请填写消费金额', '￥１，２８０。５', '1280.5'],
])('%s may be copied in wide digits', async (_, path, name, copied, meant) => {
  const page = await app.openAs(path.includes('partner') ? '13800138002' : member, path)
  const figures = onTop(page).getByPlaceholder(name)
  await figures.tap()
  await page.keyboard.insertText(copied)
  expect(await figures.inputValue()).toBe(meant)
})

it.concurrent('what goes beyond a limit is written in peace, and cut once the words are chosen', async () => {
  const page = await app.openAs(member, '/pagesB/set/person-mesg')
  const name = field(page, '昵称')
  await name.tap()
  await page.keyboard.press('ControlOrMeta+A')
  await type(page, '一二三四五六七八九十一')
  await compose(page, 'xiaoman')
  expect(await name.inputValue()).toBe('一二三四五六七八九十一xiaoman')
  await page.keyboard.insertText('小满')
  expect(await name.inputValue()).toBe('一二三四五六七八九十一小')
})

it.concurrent('the keyboard’s key leads from field to field, and the last one sends the form', async () => {
  const page = await app.openAs(member, '/pagesB/set/add-address')
  const top = onTop(page)
  await field(page, '收货人').tap()
  await type(page, '李明')
  for (const next of [top.getByPlaceholder('手机号'), field(page, '详细地址')]) {
    await page.keyboard.press('Enter')
    expect(await next.evaluate((input) => input === document.activeElement)).toBe(true)
  }
  await type(page, '云帆路')
  await page.keyboard.press('Enter')
  await top.getByText('请填写手机号码').waitFor()
  expect(await field(page, '详细地址').inputValue()).toBe('云帆路')
})

it.concurrent('no field has an iPhone zoom into the page', async () => {
  const page = await app.phone()
  // What only iPhones read
  await page.route('**/pages/public/login*', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replace(/\(-webkit-touch-callout: *none\)/, '(display: grid)') })
  })
  await page.goto(`${app.url}/pages/public/login?flag=1`)
  const sizes = await onTop(page)
    .locator('input')
    .evaluateAll((inputs) => inputs.map((input) => parseFloat(getComputedStyle(input).fontSize)))
  expect(Math.min(...sizes)).toBeGreaterThanOrEqual(16)
})

it.concurrent('a search waits for whole words', async () => {
  const page = await app.openAs(member, '/pagesC/search/index')
  const asked: string[] = []
  page.on('request', (request) => request.url().includes('/associative_search') && asked.push(new URL(request.url()).searchParams.get('keyword') ?? ''))
  await field(page, '输入您要搜索的关键字').tap()
  await type(page, '光子')
  await onTop(page).locator('.suggestions').getByText('光子').first().waitFor()
  expect(asked).toEqual(['光子'])
})

it.concurrent('a chat takes emojis where the caret was, and a word that is not chosen yet', async () => {
  const page = await app.openAs(member, '/pages/notice/chat?id=1')
  const message = field(page, '消息')
  await message.tap()
  await type(page, '你好林医生')
  await back(page, 3)
  await button(page, '表情').tap()
  await button(page, '😀').tap()
  await button(page, '😄').tap()
  expect(await message.inputValue()).toBe('你好😀😄林医生')

  await message.tap()
  await page.keyboard.press('ControlOrMeta+A')
  await compose(page, 'ok')
  await button(page, '发送').tap()
  await onTop(page).locator('.bubble', { hasText: /^ok$/ }).waitFor()
  await type(page, '好的')
  expect(await message.inputValue()).toBe('好的')
})

it.each([
  ['makes room for it', (page: Page) => page.setViewportSize({ width: 375, height: 470 })],
  [
    'lays it over the app',
    (page: Page) =>
      page.evaluate(() => {
        Object.defineProperty(visualViewport, 'height', { value: 470 })
        visualViewport?.dispatchEvent(new Event('resize'))
      }),
  ],
])('what is being written stands above the keyboard and the bar on a phone that %s', async (_, openKeyboard) => {
  const page = await app.openAs('13800138002', '/pagesB/intent-client/add-client')
  const names = ['微信号', '收入水平', '身份证号', '客户备注']
  await field(page, names[0]!).tap()
  await openKeyboard(page)
  for (const name of names) {
    const text = field(page, name)
    await text.focus()
    const isSeen = () =>
      text.evaluate((element) => {
        const { left, bottom } = element.getBoundingClientRect()
        return document.elementFromPoint(left + 8, bottom - 4) === element
      })
    await expect.poll(isSeen, { message: name }).toBe(true)
  }
})

/** Two fingers that are on the screen at the same time, each on its place; they end at the given ones. */
async function touchBoth(page: Page, from: Locator[], by = [0, 0]) {
  const devtools = await page.context().newCDPSession(page)
  const places = await Promise.all(from.map(async (place) => (await place.boundingBox())!))
  const points = places.map(({ x, y, width, height }, id) => ({ id, x: x + (width * (id + 1)) / 3, y: y + height / 2 }))
  const moved = points.map(({ x, ...point }, index) => ({ ...point, x: x + by[index]! }))
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: typeof points) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints })
  await send('touchStart', points.slice(0, 1))
  await send('touchStart', points)
  if (by.some(Boolean)) await send('touchMove', moved)
  await send('touchEnd', moved.slice(1))
  await send('touchEnd', [])
}

it('two quick thumbs lose no digit of a payment password', async () => {
  const page = await app.openAs('13800138002', '/pagesB/withdraw/new_password')
  const typed = (count: number) =>
    onTop(page)
      .getByRole('textbox', { name: `已输入${count}位` })
      .waitFor()
  await touchBoth(page, [button(page, '1'), button(page, '6')])
  await typed(2)
  await button(page, '3').tap()
  await typed(3)
  await button(page, '删除').press('Enter')
  await typed(2)
})

it('two fingers on the pictures of a treatment turn nothing', async () => {
  const page = await app.openAs(member, '/pages/goods/goods?id=1')
  const pictures = onTop(page).locator('.track').first()
  const first = pictures.locator('> :not([inert])')
  await first.waitFor()
  const place = () => first.evaluate((slide) => [...slide.parentElement!.children].indexOf(slide))
  await touchBoth(page, [pictures, pictures], [-90, 90])
  await page.waitForTimeout(500)
  expect(await place()).toBe(0)
})

it('a double tap opens a question, and does not answer it', async () => {
  const page = await app.openAs(member, '/pagesA/news-detail/create-dairy')
  await field(page, '日记').tap()
  await type(page, '第三天')
  const { x, y, width, height } = (await button(page, '发布').boundingBox())!
  for (const wait of [100, 500]) {
    await page.touchscreen.tap(x + width / 2, y + height / 2)
    await page.waitForTimeout(wait)
  }
  expect(await answer(page, '公开').isVisible()).toBe(true)
})
