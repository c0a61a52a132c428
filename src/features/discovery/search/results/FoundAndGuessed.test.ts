/*
 * Mounts the component on a hand-made reactive list and reads back the ids it draws. The list is
 * then taken through the states of a renewal, from finished to loading to emptied.
 */
import { expect, it, vi } from 'vitest'
import { createApp, h, nextTick, reactive } from 'vue'
import type { DrawnList } from '@/shared/loading/use-paged-list'
import FoundAndGuessed from './FoundAndGuessed.vue'

// Never reports a crossing, so nothing in this test is set off by a row coming into view.
vi.stubGlobal(
  'IntersectionObserver',
  class {
    observe() {}
    disconnect() {}
  },
)

it('keeps what it guesses in sight while the rows above are renewed, and lets it go with another search', async () => {
  const list: DrawnList<{ id: number }> = reactive({
    rows: [{ id: 1 }],
    state: 'end',
    empty: false,
    more: async () => {},
    rowKey: ({ id }) => id,
    drawnBy: () => {},
  })
  const box = document.createElement('div')
  createApp(() =>
    h(FoundAndGuessed<{ id: number }>, { list, guesses: [{ id: 2 }] }, { default: ({ entry }: { entry: { id: number } }) => [h('b', entry.id)] }),
  ).mount(box)
  // Vue draws changes in a batch, so the DOM is only read after the next tick.
  const shown = async () => {
    await nextTick()
    return [...box.querySelectorAll('b')].map(({ textContent }) => textContent)
  }
  expect(await shown()).toEqual(['1', '2'])
  list.state = 'loading'
  expect(await shown()).toEqual(['1', '2'])
  // The state is still 'loading': the emptied rows alone must make the guess with id 2 go.
  list.rows = []
  expect(await shown()).toEqual([])
})
