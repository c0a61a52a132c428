import content from '../content/notices.json'
import type { World } from '../world'
import { seeded } from './table'
import { minutesAgo } from './times'

/** What a user is told of their posts, orders and account. */
export interface Notification {
  id: number
  user_id: number
  /** "content" and "system" are read where they stand, all others lead to the page in `redirect`. */
  notification_type: string
  content: string
  /** A page path with its query. */
  redirect?: string
  /** Whom it is about: their picture stands beside it. */
  related_user_id?: number
  related_doctor_id?: number
  /** Milliseconds, 0 for "not yet", like `created`. */
  read: number
  created: number
}

const notifications = seeded(content.notifications, ({ minutes_ago, is_read, ...seed }, world): Notification => ({
  ...seed,
  created: minutesAgo(world, minutes_ago),
  read: is_read ? minutesAgo(world, 0) : 0,
}))

/** The latest first. */
export const notificationsOf = (world: World, userId: number): Notification[] =>
  notifications(world)
    .all.filter(({ user_id }) => user_id === userId)
    .toSorted((one, other) => other.created - one.created || other.id - one.id)

/** Tells a user what has just happened. */
export const notify = (world: World, user_id: number, told: Pick<Notification, 'notification_type' | 'content'> & Partial<Notification>) =>
  void notifications(world).add({ ...told, user_id, read: 0, created: world.now() })
