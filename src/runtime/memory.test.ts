import { expect, it } from 'vitest'
import { createApp } from 'vue'
import { memoryKey, useKept, type Memory } from './memory'

/** Draws a part of a page that remembers this. */
function draw(memory: Memory) {
  let sort!: ReturnType<typeof useKept<number>>
  createApp({ setup: () => ((sort = useKept('sort', 0)), () => null) })
    .provide(memoryKey, memory)
    .mount(document.createElement('div'))
  return sort
}

it('brings back how somebody left a part of the page after a reload, and only then', () => {
  const memory: Memory = {}
  draw(memory).value = 4
  const kept = JSON.stringify(memory)
  expect(draw(memory).value).toBe(0)
  expect(draw(JSON.parse(kept) as Memory).value).toBe(4)
})
