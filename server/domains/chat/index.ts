import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { countUnread } from '../../records/counters'
import { chatOf, chats, chatsOf, markRead, openChat, partnerOf, unreadIn, type Partner } from './chats'
import { complaintEndpoints } from './complaints'
import { conversationRow, header, messageRow } from './rows'

export { answerChat } from './talk'

/** Whom the app asks for, by its `type`: customer service, a clinic, a doctor. */
const kinds = ['CUSTOMER_SERVECE', 'COMPANY', 'DOCTOR'] as const

countUnread((world, userId) => chatsOf(world, userId).reduce((sum, chat) => sum + unreadIn(chat), 0))

const gone = '该聊天会话不存在'

export const chat = [
  /** Opens the chat that the user has with this partner already, or a new one. */
  post(
    '/csmsg/create',
    signedIn(({ world, userId, params }) => {
      const type = kinds[params.number('type', -1)]
      if (!type) return refuse('暂时无法发起咨询')
      const ids = { COMPANY: params.number('company_id'), DOCTOR: params.number('doctor_id'), CUSTOMER_SERVECE: 0 }
      const partner: Partner = { type, id: ids[type] }
      if (!partnerOf(world, partner)) return refuse('对方暂未开通咨询')
      return ok({ id: openChat(world, userId, partner).id })
    }),
  ),

  /** The one with the latest message first. */
  get(
    '/csmsg/list',
    signedIn(({ world, userId }) => {
      const rows = chatsOf(world, userId).map((chat) => conversationRow(world, chat))
      return pagedInside({ rows, current_page: 1, last_page: 1, per_page: rows.length, total: rows.length })
    }),
  ),

  get(
    '/csmsg/detail',
    signedIn(({ world, userId, params }) => {
      const chat = chatOf(world, userId, params.number('id'))
      return chat ? ok(header(world, chat)) : refuse(gone)
    }),
  ),

  /** The latest message first. */
  get(
    '/csmsg/msglist',
    signedIn(({ world, userId, params }) => {
      const chat = chatOf(world, userId, params.number('msg_id'))
      if (!chat) return refuse(gone)
      const page = pageOf(chat.messages.toReversed(), params)
      return pagedInside(withRows(page, (message) => messageRow(world, message)))
    }),
  ),

  /** One chat, or all of them. */
  post(
    '/csmsg/setread',
    signedIn(({ world, userId, params }) => {
      const id = params.number('msg_id')
      const read = chatsOf(world, userId).filter((chat) => !id || chat.id === id)
      if (id && !read.length) return refuse(gone)
      read.forEach(markRead)
      return ok()
    }),
  ),

  /** Whoever asks twice, because the first answer got lost, finds it done. */
  post(
    '/csmsg/delete',
    signedIn(({ world, userId, params }) => {
      const chat = chatOf(world, userId, params.number('id'))
      if (chat) chats(world).remove(chat.id)
      return ok()
    }),
  ),

  ...complaintEndpoints,
]
