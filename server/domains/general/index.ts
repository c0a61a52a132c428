import { get, post, type Endpoint } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import type { World } from '../../world'
import { staticPages } from './static-pages'

type Counter = (world: World, userId: number) => number

const counters: Counter[] = []

/** Whoever keeps messages counts the unread ones for the badges: it registers here when it is loaded. */
export const countUnread = (counter: Counter) => void counters.push(counter)

const unreadOf = (world: World, userId: number) => counters.reduce((sum, counter) => sum + counter(world, userId), 0)

export const general: Endpoint[] = [
  get('/config', ({ world, userId }) => ok({ msg_count: userId ? unreadOf(world, userId) : 0 })),

  get('/static_page/info', ({ params }) => {
    const page = staticPages.find(({ id }) => id === params.number('id'))
    return page ? ok(page) : refuse('页面不存在')
  }),

  /** How long pages stay open. Nobody reads it here. */
  post('/user_online/report', () => ok()),
]
