import { beforeEach, expect, it, vi } from 'vitest'
import type { PushMessage } from '@/phone/push'
import { push, switchTab } from '@/runtime/navigation'
import { selectPush } from './push'

vi.mock('@/runtime/navigation', () => ({ push: vi.fn(), switchTab: vi.fn() }))
beforeEach(() => vi.clearAllMocks())

const detail = (type: number | string, id: number | string = 57): PushMessage => ({ title: '', payload: { route: 'gwl-detail', data: { type, id } } })

it.each([
  [1, 'new_detail'],
  [2, 'img_detail'],
  ['3', 'video_detail'],
  [4, 'minvideo_ndetail'],
])('a notice of type %j opens %s', (type, page) => {
  selectPush(detail(type, 'a&b'))
  expect(push).toHaveBeenCalledWith(`/pagesA/news-detail/${page}`, { articles_id: 'a&b' })
})

it.each<[string, PushMessage]>([
  ['of an unknown type', detail(5)],
  ['for another route', { title: '', payload: { route: 'elsewhere', data: { type: 1, id: 1 } } }],
])('a notice %s opens nothing', (_, message) => {
  selectPush(message)
  expect(push).not.toHaveBeenCalled()
  expect(switchTab).not.toHaveBeenCalled()
})

it.each<[string, PushMessage['payload']]>([
  ['payload', undefined],
  ['data', { route: 'gwl-detail' }],
  ['record', 'a text'],
])('a notice without %s leads to the message tab', (_, payload) => {
  selectPush({ title: '', payload })
  expect(switchTab).toHaveBeenCalledWith('/pages/notice/notice')
})
