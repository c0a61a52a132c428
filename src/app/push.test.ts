/*
 * Checks where a tapped notice leads: a detail notice to the news page of its type, one without
 * usable data to the message tab, and one that fits neither to no page at all. Feedback and
 * navigation are mocked, so the tests look at which of push and switchTab was called and with
 * what. The opening of content and the register of unsaved work run for real.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { PushMessage } from '@/phone/push'
import { effectScope } from 'vue'
import { confirm } from '@/runtime/feedback'
import { push, switchTab } from '@/runtime/navigation'
import { noteUnsavedWork } from '@/shared/forms/unsaved-work'
import { selectPush } from './push'

vi.mock('@/runtime/feedback', () => ({ confirm: vi.fn() }))
vi.mock('@/runtime/navigation', () => ({ push: vi.fn(), switchTab: vi.fn() }))
beforeEach(() => vi.clearAllMocks())

const detail = (type: number | string, id: number | string = 57): PushMessage => ({ title: '', payload: { route: 'gwl-detail', data: { type, id } } })

it.each([
  [1, 'new_detail'],
  [2, 'img_detail'],
  ['3', 'video_detail'],
  [4, 'minvideo_ndetail'],
])('a notice of type %j opens %s', async (type, page) => {
  await selectPush(detail(type, 'a&b'))
  expect(push).toHaveBeenCalledWith(`/pagesA/news-detail/${page}`, { articles_id: 'a&b' })
})

// Both carry a data object, so the message tab is no fallback for them: type 5 gets as far as
// openContent, the other route passes both branches of selectPush.
it.each<[string, PushMessage]>([
  ['of an unknown type', detail(5)],
  ['for another route', { title: '', payload: { route: 'elsewhere', data: { type: 1, id: 1 } } }],
])('a notice %s opens nothing', async (_, message) => {
  await selectPush(message)
  expect(push).not.toHaveBeenCalled()
  expect(switchTab).not.toHaveBeenCalled()
})

it.each<[string, PushMessage['payload']]>([
  ['payload', undefined],
  ['data', { route: 'gwl-detail' }],
  ['data but a 0', { route: 'gwl-detail', data: 0 as never }],
  ['record', 'a text'],
  ['anything in its payload', {}],
])('a notice without %s leads to the message tab', async (_, payload) => {
  await selectPush({ title: '', payload })
  expect(switchTab).toHaveBeenCalledWith('/pages/notice/notice')
})

it('closes no half-filled form without a question', async () => {
  const form = effectScope()
  form.run(() => noteUnsavedWork(() => true))
  vi.mocked(confirm).mockResolvedValueOnce(false)
  await selectPush({ title: '' })
  expect(switchTab).not.toHaveBeenCalled()
  // Stopping the scope withdraws the form's note, so the second notice goes through although
  // confirm has no further answer prepared.
  form.stop()
  await selectPush({ title: '' })
  expect(switchTab).toHaveBeenCalledOnce()
})
