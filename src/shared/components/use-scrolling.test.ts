import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useScrolling } from './use-scrolling'

it('takes bars away from who reads on, and brings them back with the first 24 px upwards', () => {
  vi.useFakeTimers()
  const area = document.createElement('div')
  const scope = effectScope()
  const { away, moving, top } = scope.run(() => useScrolling(() => area))!
  const scrollTo = (to: number) => {
    area.scrollTop = to
    area.dispatchEvent(new Event('scroll'))
    return away.value
  }

  // On the first screen nothing goes; from there on an unsteady finger changes nothing
  expect([100, 170, 400, 390, 380, 376, 390, 399, 401].map(scrollTo)).toEqual([false, false, true, true, true, false, false, false, true])
  expect([scrollTo(120), top.value, moving.value]).toEqual([false, 120, 'up'])
  vi.advanceTimersByTime(400)
  expect(moving.value).toBeUndefined()
  scope.stop()
  vi.useRealTimers()
})
