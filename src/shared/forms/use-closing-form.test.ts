import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { confirm } from '@/runtime/feedback'
import { mayLeaveAll } from './unsaved-work'
import { useClosingForm } from './use-closing-form'

const page = vi.hoisted(() => ({ press: [] as (() => boolean)[], unload: [] as (() => void)[], back: vi.fn() }))
vi.mock('@/runtime/page', () => ({
  usePage: () => page,
  onBackPress: (listener: () => boolean) => page.press.push(listener),
  onUnload: (listener: () => void) => page.unload.push(listener),
}))
const stack = vi.hoisted(() => ({ pages: ['form'] }))
vi.mock('@/runtime/navigation', () => ({ openPages: () => stack.pages }))
vi.mock('@/runtime/feedback', () => ({ confirm: vi.fn(async () => false) }))
beforeEach(() => {
  vi.clearAllMocks()
  Object.assign(page, { press: [], unload: [] })
})

const pressBack = () => page.press.map((listener) => listener()).includes(true)

it('asks whoever leaves with changes, but nobody who has gone on to another page', () => {
  const form = effectScope()
  let isChanged = false
  form.run(() =>
    useClosingForm(
      async () => {},
      () => isChanged,
    ),
  )
  expect([pressBack(), vi.mocked(confirm).mock.calls.length]).toEqual([false, 0])
  isChanged = true
  expect([pressBack(), vi.mocked(confirm).mock.calls.length]).toEqual([true, 1])
  const { isOver } = vi.mocked(confirm).mock.calls[0]![0]
  expect(isOver!()).toBe(false)
  stack.pages = ['form', 'post']
  expect(isOver!()).toBe(true)
  form.stop()
})

it('stays while it is being saved, and tells of it also when something else has closed it meanwhile', async () => {
  const form = effectScope()
  const tell = vi.fn()
  let arrive!: (tell: () => void) => void
  const sent = new Promise<() => void>((resolve) => (arrive = resolve))
  const save = form.run(() =>
    useClosingForm(
      () => sent,
      () => true,
    ),
  )!
  const saved = save()
  expect(pressBack()).toBe(true)
  expect(confirm).not.toHaveBeenCalled()
  expect(await mayLeaveAll()).toBe(false)
  page.unload.forEach((listener) => listener())
  form.stop()
  arrive(tell)
  await saved
  expect(tell).toHaveBeenCalledOnce()
})
