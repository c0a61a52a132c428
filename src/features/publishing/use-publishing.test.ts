import { beforeEach, expect, it, vi } from 'vitest'
import { createPinia, setActivePinia } from 'pinia'
import { articlelist } from '@/api/diary'
import { amongOwnPosts, usePublishing } from './use-publishing'

vi.mock('@/api/diary', () => ({ articlelist: vi.fn(), userDiaryList: vi.fn() }))
vi.mock('@/runtime/feedback', () => ({ msg: vi.fn(), withLoading: (work: () => unknown) => work() }))
beforeEach(() => setActivePinia(createPinia()))

const reply = <Body>(data: Body) => ({ statusCode: 200, data, header: {}, errMsg: '' })
const lost = () => Promise.reject({ header: {}, errMsg: 'request:fail' })

interface Article {
  id?: number
  title: string
  text: string
}

/** An author's list, a server that loses its first answer, and then breaks down for as many requests. */
function editor(failures: number) {
  const posts: Article[] = [{ id: 1, title: '旧文', text: '' }]
  let isFirst = true
  let down = 0
  vi.mocked(articlelist).mockImplementation((async () => (down-- > 0 ? lost() : reply({ code: 0, data: { data: [...posts] } }))) as never)
  const send = vi.fn(async ({ title, text }: Article) => {
    const waiting = posts.find((post) => post.title === title && post.id !== 1)
    if (waiting) waiting.text = text
    else posts.unshift({ id: 2, title, text })
    if (!isFirst) return reply({ code: 0 })
    isFirst = false
    down = failures
    return lost()
  })
  const done = vi.fn()
  return { posts, send, done, publish: usePublishing({ ...amongOwnPosts(1), send, done }).run }
}

it('finds in the author’s own list what arrived although its answer got lost', async () => {
  const { send, done, publish } = editor(0)
  await publish({ title: '旧文', text: '一' })
  expect([send.mock.calls.length, done.mock.calls.length]).toEqual([1, 1])
})

it('sends what was changed since the lost answer', async () => {
  const { posts, send, done, publish } = editor(1)
  await publish({ title: '新文', text: '一' })
  expect(done).not.toHaveBeenCalled()
  await publish({ title: '新文', text: '二' })
  expect([send.mock.calls.length, done.mock.calls.length, posts[0]?.text]).toEqual([2, 1, '二'])
})
