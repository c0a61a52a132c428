import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { CommentSource, ThreadComment } from './comment'
import { useComments } from './use-comments'

vi.mock('@/runtime/page', () => ({ usePage: () => ({}), onShow: () => {}, onHide: () => {} }))

const comment = (id: number) => ({ id }) as ThreadComment

it.each([
  ['the list is empty, and names no pages', [{ data: [] }], true, 1],
  [
    'it stands on none of the pages',
    [
      { data: [comment(1)], current_page: 1, last_page: 2 },
      { data: [comment(2)], current_page: 2, last_page: 2 },
    ],
    true,
    2,
  ],
  [
    'a later page has it',
    [
      { data: [comment(1)], current_page: 1, last_page: 2 },
      { data: [comment(9)], current_page: 2, last_page: 2 },
    ],
    false,
    2,
  ],
])('a deletion whose answer got lost is told by the list: %s', async (_case, pages, isGone, requests) => {
  const list = vi.fn(async (page: number) => {
    if (!pages[page - 1]) throw new Error('Nobody asks for more')
    return { data: { code: 0, data: pages[page - 1] } }
  })
  setActivePinia(createPinia())
  const comments = effectScope().run(() => useComments({ list } as unknown as CommentSource, { immediate: false }))!
  expect([await comments.isGone(comment(9)), list.mock.calls.length]).toEqual([isGone, requests])
})
