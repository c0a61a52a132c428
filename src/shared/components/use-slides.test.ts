import { effectScope } from 'vue'
import { expect, it, vi } from 'vitest'
import { useSlides } from './use-slides'

it.each([
  ['the last', false, 3],
  ['the first again', true, 0],
])('counts every swipe, also those that begin before a busy phone has drawn the turn, up to %s', (_, loop, end) => {
  // No frame ever comes
  vi.stubGlobal('requestAnimationFrame', () => 0)
  const { index, listeners } = effectScope().run(() => useSlides({ count: () => 4, loop, turnEvery: 0, turnTime: 500, seen: () => true }))!
  const at = (clientX: number) => ({ clientX, currentTarget: { clientWidth: 375 } }) as unknown as PointerEvent
  for (let swipes = 0; swipes < 4; swipes++) {
    listeners.pointerdown(at(300))
    listeners.pointermove(at(60))
    listeners.pointerup(at(60))
  }
  expect(index.value).toBe(end)
})
