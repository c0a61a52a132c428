import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { createApp, defineComponent, h, KeepAlive, nextTick, shallowRef, type App, type Component } from 'vue'
import type { HttpReply } from '@/api/request'
import { simulateConnection } from '@/phone/simulated/state'
import RetryButton from './RetryButton.vue'
import { usePagedList, type PagedList } from './use-paged-list'
import { useRecord, type LoadedRecord, type RecordOptions } from './use-record'

const hooks = vi.hoisted(() => ({ top: '', shown: { value: true }, show: [] as (() => void)[], hide: [] as (() => void)[] }))
vi.mock('@/runtime/navigation', () => ({ topRoute: () => hooks.top }))
vi.mock('@/runtime/page', () => ({
  pageKey: 'page',
  usePage: () => ({ path: '/goods', shown: hooks.shown }),
  onShow: (listener: () => void) => hooks.show.push(listener),
  onHide: (listener: () => void) => hooks.hide.push(listener),
}))

const ask = vi.fn<() => Promise<HttpReply<never>>>()
const answer = (data: unknown) => Promise.resolve({ data: { code: 0, data } } as HttpReply<never>)
let app: App

/** Makes it in a page that shows. */
async function inPage<Made>(make: () => Made, content?: Component): Promise<Made> {
  let made: Made
  app = createApp(
    defineComponent(() => {
      made = make()
      return () => content && h(content)
    }),
  ).provide('page', {})
  app.mount(document.createElement('div'))
  hooks.show.forEach((listener) => listener())
  await vi.advanceTimersByTimeAsync(0)
  return made!
}
function leave() {
  hooks.shown.value = false
  hooks.hide.forEach((listener) => listener())
}
async function comeBack() {
  hooks.shown.value = true
  hooks.show.forEach((listener) => listener())
  await vi.advanceTimersByTimeAsync(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  hooks.top = 'goods'
  hooks.shown.value = true
  hooks.show = []
  hooks.hide = []
  ask.mockReset().mockImplementation(() => answer({ id: 1 }))
})

const record = (options?: RecordOptions) => inPage((): LoadedRecord<{ id: number }> => useRecord(ask, options))

it('asks again for who comes back, and shows what was there until the answer comes', async () => {
  const shown = await record()
  expect(ask).toHaveBeenCalledOnce()
  leave()
  let reply: (answer: HttpReply<never>) => void = () => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
  await comeBack()
  expect(shown.data).toEqual({ id: 1 })
  reply(await answer({ id: 2 }))
  await vi.advanceTimersByTimeAsync(0)
  expect([shown.data, ask.mock.calls.length]).toEqual([{ id: 2 }, 2])
})

it('asks again for what a reload brought under the page on which it then changed', async () => {
  hooks.top = 'form'
  await record()
  expect(ask).toHaveBeenCalledTimes(2)
})

it('asks once when the page itself asks on its return, as for another choice', async () => {
  const shown = await record()
  leave()
  hooks.show.push(() => void shown.load())
  await comeBack()
  expect(ask).toHaveBeenCalledTimes(2)
})

it('leaves a form as it is, but tries again what could not be loaded', async () => {
  ask.mockRejectedValueOnce({ statusCode: 500 })
  const form = await record({ once: true })
  expect(form.state).toBe('failed')
  leave()
  await comeBack()
  leave()
  await comeBack()
  expect([form.state, ask.mock.calls.length]).toEqual(['ready', 2])
})

it('tries all again that failed on a page, whichever part the tap was on', async () => {
  ask.mockRejectedValue({ statusCode: 500 })
  const [head, list] = await inPage(() => [useRecord(ask), usePagedList(ask)] as const)
  expect([head.state, list.state, ask.mock.calls.length]).toEqual(['failed', 'failed', 2])
  ask.mockImplementation(() => answer({ id: 1 }))
  await list.more()
  expect([head.state, list.state, ask.mock.calls.length]).toEqual(['ready', 'end', 4])
})

it.each([
  ['got lost', { statusCode: 500 }, 1],
  ['took too long', { errMsg: 'request:fail timeout' }, 0],
])('asks once more for what %s beside something that came', async (_case, reason, again) => {
  const failing = vi.fn<typeof ask>().mockRejectedValue(reason)
  const [banners] = await inPage(() => [useRecord(failing), useRecord(ask)] as const)
  expect([banners.state, failing.mock.calls.length]).toEqual(['failed', 1 + again])
})

it('tries each part once when there is a network again, whichever has a button', async () => {
  ask.mockRejectedValue({ errMsg: 'request:fail timeout' })
  await inPage(
    () => undefined,
    defineComponent(() => {
      const both = [useRecord(ask), useRecord(ask)]
      return () => both.map((record) => record.state === 'failed' && h(RetryButton, { onRetry: record.load }))
    }),
  )
  expect(ask).toHaveBeenCalledTimes(2)
  simulateConnection({ wifi: false, mobileData: false })
  simulateConnection({ wifi: true, mobileData: true })
  await vi.advanceTimersByTimeAsync(0)
  expect(ask).toHaveBeenCalledTimes(4)
})

it('leaves what got lost under another page until people come back to it', async () => {
  let fail: (reason: object) => void = () => {}
  const slow = vi
    .fn<typeof ask>()
    .mockReturnValueOnce(new Promise((_, reject) => (fail = reject)))
    .mockImplementation(() => answer({ id: 1 }))
  const [banners] = await inPage(() => [useRecord(slow, { once: true }), useRecord(ask, { once: true })] as const)
  leave()
  fail({ statusCode: 500 })
  await vi.advanceTimersByTimeAsync(5000)
  expect([banners.state, slow.mock.calls.length]).toEqual(['failed', 1])
  await comeBack()
  expect([banners.state, slow.mock.calls.length]).toEqual(['ready', 2])
})

it('tries again for who comes back, once, also where a part keeps its state itself', async () => {
  const own = vi.fn()
  const ownButton = () => h(RetryButton, { onRetry: own })
  const record = await inPage(
    () => useRecord(ask, { once: true }),
    defineComponent(() => ownButton),
  )
  const failing = vi
    .fn<typeof ask>()
    .mockRejectedValueOnce({ errMsg: 'request:fail timeout' })
    .mockImplementation(() => answer({ id: 1 }))
  const withButton = defineComponent(() => {
    const failed = useRecord(failing, { once: true })
    return () => failed.state === 'failed' && h(RetryButton, { onRetry: failed.load })
  })
  await inPage(() => undefined, withButton)
  expect([record.state, own.mock.calls.length, failing.mock.calls.length]).toEqual(['ready', 0, 1])
  leave()
  await comeBack()
  expect([own.mock.calls.length, failing.mock.calls.length]).toEqual([1, 2])
})

it('asks only once for what the server refused', async () => {
  const refused = vi.fn<typeof ask>().mockResolvedValue({ data: { code: 1, message: '商品已下架' } } as HttpReply<never>)
  await inPage(() => [useRecord(refused), usePagedList(refused), useRecord(ask)])
  expect(refused).toHaveBeenCalledTimes(2)
})

it('renews a tab that is kept beside the one in sight when it is opened', async () => {
  const tab = shallowRef<Component>(defineComponent(() => (useRecord(ask), () => null)))
  const tabs = defineComponent(() => () => h(KeepAlive, () => h(tab.value)))
  await inPage(() => undefined, tabs)
  const first = tab.value
  tab.value = defineComponent(() => () => null)
  await nextTick()
  // A glance at another app renews nothing
  await comeBack()
  leave()
  await comeBack()
  expect(ask).toHaveBeenCalledOnce()
  tab.value = first
  await comeBack()
  expect(ask).toHaveBeenCalledTimes(2)
})

it('asks for nothing that nobody wanted yet, nor for a page that is closed', async () => {
  await record({ immediate: false })
  leave()
  await comeBack()
  expect(ask).not.toHaveBeenCalled()
  await record()
  leave()
  const back = comeBack()
  app.unmount()
  await back
  expect(ask).toHaveBeenCalledOnce()
})

it('renews a list and keeps its rows when that fails', async () => {
  ask.mockImplementation(() => answer([{ id: 1 }, { id: 2 }]))
  const list = await inPage((): PagedList<{ id: number }> => usePagedList(ask))
  leave()
  ask.mockRejectedValueOnce({ statusCode: 500 })
  await comeBack()
  expect([list.state, list.rows.length]).toEqual(['failed', 2])
  leave()
  ask.mockImplementation(() => answer([{ id: 2 }]))
  await comeBack()
  expect([list.state, list.rows]).toEqual(['end', [{ id: 2 }]])
})
