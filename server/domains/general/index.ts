/*
 * Answers small requests that belong to no other domain: the unread count, which is 0 for guests
 * without a lookup, static pages by id, and a usage report that is merely acknowledged.
 */
import { get, post } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { unreadCount } from '../../records/counters'
import { staticPages } from './static-pages'

export const general = [
  get('/config', ({ world, userId }) => ok({ msg_count: userId ? unreadCount(world, userId) : 0 })),

  get('/static_page/info', ({ params }) => {
    const page = staticPages.find(({ id }) => id === params.number('id'))
    return page ? ok(page) : refuse('页面不存在')
  }),

  /** How long pages stay open. Nobody reads it here. */
  post('/user_online/report', () => ok()),
]
