import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { getArticleInfo, loveArticleData } from '@/api/article'
import type { ContentItem } from '@/api/types/content'
import { toast } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { onMark } from '@/shared/changes/marks'
import { likeContent } from './operations'

vi.mock('@/api/article', () => ({
  getArticleInfo: vi.fn(),
  loveArticleData: vi.fn(),
  loveDiaryData: vi.fn(),
  videoPlayAddup: vi.fn(),
}))

const reply = (data: object) => ({ statusCode: 200, header: {}, errMsg: '', data }) as never
const post = (): ContentItem => ({ id: 5, type: 1, title: '', like_id: null, like_num: 7 })
const lost = new Error()

beforeEach(() => {
  toast.value = undefined
  vi.mocked(loveArticleData).mockReset()
  vi.mocked(getArticleInfo).mockReset().mockRejectedValue(lost)
})

it.each<[string, object | undefined, object | undefined, Partial<ContentItem>, string | undefined]>([
  ['liked', { code: 0, data: { state: 1, like_num: 8 } }, undefined, { like_id: 1, like_num: 8 }, undefined],
  ['refused', { code: 1, message: '操作太频繁', data: null }, undefined, { like_id: null, like_num: 7 }, '操作太频繁'],
  ['lost on the way back', undefined, { code: 0, data: { like_id: 1, like_num: 8 } }, { like_id: 1, like_num: 8 }, undefined],
  ['lost on the way there', undefined, { code: 0, data: { like_id: null, like_num: 9 } }, { like_id: null, like_num: 9 }, noAnswer],
  ['without a network', undefined, undefined, { like_id: null, like_num: 7 }, noAnswer],
])('shows a like as the server has it: %s', async (_, answer, seen, shown, told) => {
  if (answer) vi.mocked(loveArticleData).mockResolvedValue(reply(answer))
  else vi.mocked(loveArticleData).mockRejectedValue(lost)
  if (seen) vi.mocked(getArticleInfo).mockResolvedValue(reply(seen))
  const item = post()
  const [first, second] = [likeContent(item), likeContent(item)]
  expect(item.like_id).toBe(1)
  expect([await first, await second]).toEqual([told ? undefined : !!shown.like_id, undefined])
  expect(item).toMatchObject(shown)
  expect(toast.value?.title).toBe(told)
  expect(loveArticleData).toHaveBeenCalledTimes(1)
})

it('likes what the heart showed as not liked, also when it was liked in another window before', async () => {
  const turns = [0, 1].map((state) => reply({ code: 0, data: { state, like_num: 7 + state } }))
  vi.mocked(loveArticleData).mockImplementation(async () => turns.shift()!)
  const told = vi.fn()
  effectScope().run(() => onMark(told))
  const item = post()
  expect(await likeContent(item)).toBe(true)
  expect(item).toMatchObject({ like_id: 1, like_num: 8 })
  expect(told.mock.calls).toEqual([[{ of: 'post', id: 5, like_id: 1, like_num: 8 }]])
})
