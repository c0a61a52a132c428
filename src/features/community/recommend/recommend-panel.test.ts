/*
 * Mounts the panel in a detached element with a stubbed article API and reads the titles it
 * renders in document order. The stub answers by the `state` that is asked for: one pinned post,
 * one hot post, or else a short video. The login and location modules are mocked, so guarded work
 * runs at once.
 */
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, h } from 'vue'
import { getArticleList } from '@/api/article'
import type { ContentItem } from '@/api/types/content'
import RecommendPanel from './RecommendPanel.vue'

vi.mock('@/api/article', () => ({ getArticleList: vi.fn() }))
vi.mock('@/shared/login/guard', () => ({ useLoginGuard: () => ({ guarded: (work: () => void) => work() }) }))
vi.mock('@/shared/location/use-location', () => ({ openCityList: vi.fn() }))

const post = (id: number, title: string, change: Partial<ContentItem> = {}): ContentItem => ({ id, type: 1, title, ...change })
/**
 * Ids start at 1, so they never clash with the stubbed rows 91 to 93.
 */
const posts = (count: number) => Array.from({ length: count }, (_, index) => post(index + 1, `第${index + 1}篇`))

/** Pinned posts arrive last. */
vi.mocked(getArticleList).mockImplementation(async (asked = {}) => {
  const { state } = asked as { state?: string }
  // The pinned reply takes 5 ms while the hot one comes at once. A panel that lists replies as
  // they arrive would put 热门的 first and fail.
  if (state === '推荐置顶') await new Promise((done) => setTimeout(done, 5))
  const rows = state === '推荐置顶' ? [post(91, '置顶的')] : state === '推荐热门' ? [post(92, '热门的')] : [post(93, '小视频', { type: 4 })]
  return { data: { code: 0, data: { data: rows, last_page: 1, current_page: 1 } } } as never
})

it.each([
  [9, false],
  [10, true],
  [12, true],
])('puts pinned posts before hot ones, and with %i posts the short videos after the tenth: %s', async (count, hasVideos) => {
  const place = document.createElement('div')
  createApp(() => h(RecommendPanel, { newsList: posts(count) }))
    .use(createPinia())
    .mount(place)
  // Longer than the 5 ms of the pinned reply, so that it has arrived and been rendered.
  await new Promise((done) => setTimeout(done, 20))
  const all = posts(count).map(({ title }) => title)
  const videos = hasVideos ? ['小视频'] : []
  // With 12 posts the video stands between the 10th and the 11th. With 9, `slice(10)` is empty and
  // no video is expected.
  expect([...place.querySelectorAll('h3')].map(({ textContent }) => textContent)).toEqual([
    '置顶的',
    '热门的',
    ...all.slice(0, 10),
    ...videos,
    ...all.slice(10),
  ])
})
