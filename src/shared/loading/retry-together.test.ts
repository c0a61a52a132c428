import { expect, it, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { retryTogether } from './retry-together'

/** A list and one part beside it, which goes on failing. */
function page(state: 'loading' | 'failed' | 'more', part: { data?: object; state: 'ready' | 'failed' }) {
  const main = reactive({ state: state as 'loading' | 'failed' | 'more' | 'end' })
  const load = vi.fn(async () => {
    record.state = 'loading'
    await nextTick()
    record.state = 'failed'
  })
  const record = reactive({ data: undefined as object | undefined, state: 'loading' as 'loading' | 'ready' | 'failed', load })
  retryTogether(main, [record])
  Object.assign(record, part)
  return { main, load }
}
const settled = () => new Promise((resolve) => setTimeout(resolve))

it('asks again for what is missing when the list is tried again, and once more when it has come', async () => {
  const { main, load } = page('failed', { state: 'failed' })
  await settled()
  expect(load).not.toHaveBeenCalled()
  main.state = 'loading'
  await settled()
  expect(load).toHaveBeenCalledTimes(1)
  main.state = 'more'
  await settled()
  expect(load).toHaveBeenCalledTimes(2)
})

it('asks once for a part that fails beside a list that is there, and never for one that has come', async () => {
  const failing = page('more', { state: 'failed' })
  const there = page('failed', { state: 'ready', data: {} })
  there.main.state = 'loading'
  await settled()
  expect([failing.load.mock.calls.length, there.load.mock.calls.length]).toEqual([1, 0])
})
