import { createPinia, setActivePinia } from 'pinia'
import { reactive } from 'vue'
import { expect, it, vi } from 'vitest'
import type { ChatMessage } from '@/api/types/message'
import { useChat } from '@/store/chat'
import { useHistory } from './use-history'

const { msglist } = vi.hoisted(() => ({ msglist: vi.fn() }))
vi.mock('@/api/chat', () => ({ msglist }))
vi.mock('@/runtime/page', () => ({ usePage: () => ({ shown: { value: true } }) }))

/** What was said, newest first, as the server gives it page by page. */
const said = Array.from({ length: 37 }, (_, index) => ({
  type: { value: 1 },
  reply_type: { value: 2 },
  is_read: { value: 1 },
  msg_info: `第${37 - index}句`,
  msg_id: 37 - index,
  created_at: `2026-05-20 10:${String(59 - index).padStart(2, '0')}:00`,
}))

it.each([0, 3, 12])('reads all that was said, once and in order, when %i more come meanwhile', async (more) => {
  setActivePinia(createPinia())
  let all = said.slice(more)
  msglist.mockImplementation(async ({ page, limit }: { page: number; limit: number }) => ({
    data: {
      code: 0,
      data: { data: structuredClone(all.slice((page - 1) * limit, page * limit)), current_page: page, last_page: Math.ceil(all.length / limit) },
    },
  }))
  const messages = reactive<ChatMessage[]>([])
  useChat().showMessages(messages)
  const { state, loadLatest, loadHistory } = useHistory(7, messages)
  await loadLatest()
  all = said
  for (let pages = 0; state.value === 'more' && pages < 9; pages++) await loadHistory()
  expect(messages.map(({ msg_info }) => msg_info)).toEqual(
    said
      .slice(more)
      .map(({ msg_info }) => msg_info)
      .reverse(),
  )
})

it('takes messages that come without pages for all there are, and leaves out what says nothing', async () => {
  setActivePinia(createPinia())
  const [whole] = said
  msglist.mockReset().mockResolvedValue({ data: { code: 0, data: { data: [whole, { ...whole, type: {} }, { ...whole, msg_info: undefined }] } } })
  const messages = reactive<ChatMessage[]>([])
  const { state, loadLatest } = useHistory(7, messages)
  await loadLatest()
  expect([messages, state.value, msglist.mock.calls.length]).toEqual([[whole], 'nomore', 1])
})
