import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { useChat } from '@/store/chat'
import { receive } from './frames'

function chatWith(frame: unknown) {
  setActivePinia(createPinia())
  const chat = useChat()
  const known = { id: 4, service_info: { name: '澜屿白', avatar: '' }, last_time_str: '', user_no_read_count: 0 }
  chat.resetNoticeList({ type: 0, list: [known] })
  chat.receiveChatPrivate({ type: { value: 1 }, reply_type: { value: 1 }, is_read: { value: 0 }, msg_info: '在吗', msg_id: 7, is_send: 2 })
  const key = receive(typeof frame === 'string' ? frame : JSON.stringify(frame))
  return { key, own: chat.privateMassagerObject[0]!, last: chat.privateMassagerObject.at(-1)!, chats: chat.noticeListData }
}

it.each([
  ['{"type":', undefined],
  ['pong', undefined],
  ['null', undefined],
  [{ msgId: 7 }, undefined],
  [{ type: { key: 'toString' } }, undefined],
  [{ type: { key: 'USER' } }, undefined],
  [{ type: { key: 'CHAT' }, chatId: 4 }, undefined],
  [{ type: { key: 'RECEIPT' }, sendType: { value: 5 }, msgId: 7 }, 'RECEIPT'],
])('changes nothing by %j', (frame, expected) => {
  const { key, last, chats } = chatWith(frame)
  expect(key).toBe(expected)
  expect(last).toMatchObject({ msg_info: '在吗', is_send: 2, is_read: { value: 0 } })
  expect(chats).toHaveLength(1)
})

it('takes messages, receipts and marks', () => {
  const said = { type: { key: 'USER' }, msgType: { value: 3 }, replyType: { value: 2 }, content: 'upload/1.jpg' }
  expect(chatWith(said).last).toMatchObject({ type: { value: 3, key: 'IMAGE' }, reply_type: { value: 2 }, msg_info: 'upload/1.jpg' })
  expect(chatWith({ type: { key: 'RECEIPT' }, sendType: { value: 9 }, msgId: '7' }).own.is_send).toBe(3)
  expect(chatWith({ type: { key: 'READED' } }).own.is_read.value).toBe(1)
})
