/*
 * Serves two kinds of messages to a signed-in user: notifications of their own, and notices that
 * are the same for everybody. A notification carries its own read time, so marking it changes the
 * row. A notice is shared, so its readers are kept beside it, as one set of notice ids per user
 * and world; the list looks ids up in that set, and opening a notice or marking all adds to it.
 * Lists go out in pages, while unread totals count the whole list.
 */
import content from '../content/notices.json'
import { get, post, signedIn } from '../frame/endpoints'
import { ok, pageOf, refuse, type Page } from '../frame/reply'
import { accountOf } from '../records/accounts'
import { doctors } from '../records/doctors'
import { notificationsOf } from '../records/notifications'
import { seeded } from '../records/table'
import { dateTimeText, minutesAgo } from '../records/times'
import { perWorld, type World } from '../world'

/** What the platform tells everybody; who has read it is kept by user. */
const notices = seeded(content.notices, (seed, world) => ({ ...seed, created: minutesAgo(world, seed.minutes_ago) }))
const readNotices = perWorld(() => new Map<number, Set<number>>())

/**
 * Sorts the given array in place; rows of the same time keep their order.
 */
const latestFirst = <Row extends { created: number }>(rows: Row[]) => rows.sort((a, b) => b.created - a.created)

/** The first member has read some already; for everybody else they are new. */
function readBy(world: World, userId: number): Set<number> {
  const readers = readNotices(world)
  const read = readers.get(userId) ?? new Set(userId === 1 ? content.notices.filter((notice) => notice.is_read).map(({ id }) => id) : [])
  // Stored even when empty, so that ids added to the returned set later are still there at the
  // next call.
  readers.set(userId, read)
  return read
}

const unreadNotifications = (world: World, userId: number) => notificationsOf(world, userId).filter((row) => !row.read).length

/** These lists also tell with which row a page ends. */
const metaOf = ({ rows, ...paging }: Page<unknown>) => ({ ...paging, to: (paging.current_page - 1) * paging.per_page + rows.length })

export const noticeEndpoints = [
  post(
    '/v1/notifications',
    signedIn(({ world, userId, params }) => {
      // An empty type splits into one empty string, which the filter drops, so no kinds means all
      // of them.
      const kinds = params.text('type').split(',').filter(Boolean)
      const mine = notificationsOf(world, userId)
      const page = pageOf(kinds.length ? mine.filter((row) => kinds.includes(row.notification_type)) : mine, params, 20)
      const rows = page.rows.map((row) => ({
        id: row.id,
        created_at: dateTimeText(row.created),
        read_at: row.read ? dateTimeText(row.read) : undefined,
        data: {
          notification_type: row.notification_type,
          content: row.content,
          relatedUserAvatar: accountOf(world, row.related_user_id ?? 0)?.avatar ?? doctors(world).find(row.related_doctor_id ?? 0)?.avatar ?? '',
          redirect: row.redirect ?? '',
        },
      }))
      // Asked for by kind the rows come alone
      const data = kinds.length ? rows : { notifications: rows, total_unread: unreadNotifications(world, userId) }
      // Page 2 with 20 to a page and 5 rows on it ends at row (2 - 1) * 20 + 5 = 25.
      return ok(data, { meta: metaOf(page) })
    }),
  ),

  post(
    '/v1/notifications/mark_as_read',
    signedIn(({ world, userId, params }) => {
      const id = params.number('notification_id')
      // Without an id, or with 0, all of the user's notifications are taken.
      const marked = notificationsOf(world, userId).filter((row) => !id || row.id === id)
      if (id && !marked.length) return refuse('通知不存在')
      // A row that was read before keeps its first read time.
      for (const row of marked) row.read ||= world.now()
      return ok()
    }),
  ),

  post(
    '/notice',
    signedIn(({ world, userId, params }) => {
      const read = readBy(world, userId)
      const all = latestFirst(notices(world).all)
      const page = pageOf(all, params)
      const rows = page.rows.map((notice) => ({
        id: notice.id,
        created_at: dateTimeText(notice.created),
        is_read: read.has(notice.id) ? 1 : 0,
        data: { avatar: 'static/user/icon-logo.png', content: notice.summary },
      }))
      // Unread notices are counted over all pages, not just the one sent.
      return ok({ notices: rows, total_unread: all.filter(({ id }) => !read.has(id)).length }, { meta: metaOf(page) })
    }),
  ),

  get(
    '/notice/detail',
    signedIn(({ world, userId, params }) => {
      const notice = notices(world).find(params.number('id'))
      if (!notice) return refuse('消息不存在')
      // Opening a notice is what marks it read; an unknown id has been refused by now and leaves
      // no trace.
      readBy(world, userId).add(notice.id)
      return ok({ title: notice.title, content: notice.content })
    }),
  ),

  post(
    '/notice/mark_as_read',
    signedIn(({ world, userId }) => {
      for (const { id } of notices(world).all) readBy(world, userId).add(id)
      return ok()
    }),
  ),
]
