import { expect, it, vi } from 'vitest'
import type { ContentItem } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { openContent } from './open-content'

vi.mock('@/runtime/navigation', () => ({ push: vi.fn() }))

it.each<[string, Pick<ContentItem, 'type'>, boolean, string | undefined]>([
  ['an article', { type: 1 }, false, 'new_detail'],
  ['a type with its name', { type: { value: 2, name: '图集' } }, false, 'img_detail'],
  ['a video', { type: 3 }, true, 'video_detail'],
  ['a short video among posts', { type: 4 }, false, 'minvideo_detail'],
  ['a short video among videos', { type: 4 }, true, 'minvideo_ndetail'],
  ['a kind without a page', { type: 9 as never }, false, undefined],
])('opens %s', (_, item, ownPlayer, page) => {
  vi.mocked(push).mockClear()
  openContent({ id: 5, ...item }, { ownPlayer })
  expect(vi.mocked(push).mock.calls).toEqual(page ? [[`/pagesA/news-detail/${page}`, { articles_id: 5 }]] : [])
})
