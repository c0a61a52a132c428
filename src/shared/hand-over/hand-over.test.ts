import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, type ComponentPublicInstance } from 'vue'
import { startRuntime } from '@/runtime'
import { back, openPages, push, relaunch } from '@/runtime/navigation'
import { pageKey } from '@/runtime/page'
import { nextFrame } from '@/runtime/next-frame'
import { adopt, drawn } from '@/runtime/stack'
import { useSession } from '@/store/session'
import { handOver, onHandedBack, openWith, useHandBack, useHanded } from './hand-over'
import { useHandedRecord } from './use-handed-record'

const pinia = createPinia()
startRuntime({
  title: '',
  icon: {},
  tabs: [{ path: '/home', text: '', icon: '' }],
  routes: ['/home', '/form', '/picker'].map((path) => ({ path, component: vi.fn() })),
})

/** Draws the page on top with this for its component. */
function draw<Result>(setup: () => Result): Result {
  const page = openPages().at(-1)!
  let result: Result
  createApp({ setup: () => ((result = setup()), () => null) })
    .use(pinia)
    .provide(pageKey, page)
    .mount(document.createElement('div'))
  adopt(page, {} as ComponentPublicInstance)
  drawn(page, null)
  return result!
}
const logIn = (id: number) => (useSession().userInfo = { id })

beforeEach(() => {
  setActivePinia(pinia)
  logIn(1)
  relaunch('/home')
  draw(() => {})
})

it('gives a value to the one page that it was opened with, however often that is drawn', () => {
  const plan = handOver<string>()
  openWith(plan, '术后回访', () => push('/form', { id: 1 }))
  expect([draw(() => useHanded(plan)).value, draw(() => useHanded(plan)).value]).toEqual(['术后回访', '术后回访'])
  back()
  push('/form', { id: 2 })
  expect(draw(() => useHanded(plan)).value).toBeUndefined()
})

it('gives nothing to somebody else who logs in there', () => {
  const plan = handOver<string>()
  openWith(plan, '术后回访', () => push('/form'))
  const handed = draw(() => useHanded(plan))
  logIn(2)
  expect([handed.value, draw(() => useHanded(plan)).value]).toEqual([undefined, undefined])
  logIn(1)
  expect(handed.value).toBe('术后回访')
})

it('brings what was chosen back to the page under the picker, once, and to no other form', async () => {
  const category = handOver<string>()
  const [first, second] = [vi.fn(), vi.fn()]
  push('/form', { id: 1 })
  draw(() => onHandedBack(category, first))
  push('/form', { id: 2 })
  draw(() => onHandedBack(category, second))
  push('/picker')
  const choose = draw(() => useHandBack(category))
  choose('光子嫩肤')
  await nextFrame()
  expect(openPages().map(({ path }) => path)).toEqual(['/home', '/form', '/form'])
  push('/picker')
  draw(() => {})
  back()
  back()
  await nextFrame()
  expect([first.mock.calls, second.mock.calls]).toEqual([[], [['光子嫩肤']]])
})

it('has the server asked for a record that nobody handed over, or that was for somebody else', async () => {
  const shop = handOver<{ name: string }>()
  const ask = vi.fn(async () => ({ data: { code: 0, data: { name: '由服务器' } }, header: {}, errMsg: '' }))
  openWith(shop, { name: '由上一页' }, () => push('/form', { id: 1 }))
  const record = draw(() => useHandedRecord(shop, ask))
  expect([record.data?.name, ask.mock.calls.length]).toEqual(['由上一页', 0])
  logIn(2)
  await vi.waitFor(() => expect(record.data?.name).toBe('由服务器'))

  push('/form', { id: 2 })
  const reloaded = draw(() => useHandedRecord(shop, ask))
  await vi.waitFor(() => expect(reloaded.data?.name).toBe('由服务器'))
})
