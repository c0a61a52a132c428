import { get, post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok, pagedInside, refuse } from '../../frame/reply'
import { countUnread } from '../../records/counters'
import { chatOf, chatsOf, openChat, partnerOf, type Partner } from './chats'
import { conversationRow, header, unreadIn } from './rows'

/** Whom the app asks for, by its `type`: customer service, a clinic, a doctor. */
const kinds = ['CUSTOMER_SERVECE', 'COMPANY', 'DOCTOR'] as const

countUnread((world, userId) => chatsOf(world, userId).reduce((sum, { messages }) => sum + unreadIn(messages), 0))

export const chat: Endpoint[] = [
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
      return chat ? ok(header(world, chat)) : refuse('该聊天会话不存在')
    }),
  ),
]
