import type { Comment as ListedComment } from '@/api/types/content'
import commentSeeds from '../content/comments.json' with { type: 'json' }
import type { World } from '../world'
import { accountOf } from './accounts'
import { isMarked, likesOf } from './marks'
import { popularity, type Reader } from './reader'
import { seeded } from './table'
import { agoText, minutesAgo } from './times'

export interface Comment {
  id: number
  /** What was commented: "article", "diary" (the entry), "answer" or "evaluation". */
  type: string
  object_id: number
  user_id: number
  /** The thread that a reply belongs to; 0 for a thread's first comment. */
  comment_id: number
  /** The comment that a reply answers; 0 for none. */
  reply_id: number
  content: string
  earlier_likes: number
  /** Milliseconds. */
  created_at: number
}

export const comments = seeded(commentSeeds, ({ minutes_ago, ...comment }, world): Comment => ({
  reply_id: 0,
  ...comment,
  earlier_likes: popularity(comment.id, 30) - 3,
  created_at: minutesAgo(world, minutes_ago),
}))

/** Somebody at the company reads each comment before it is shown: fast enough for the page to find it when it asks anew. */
const reviewTime = 1000

/** What people may read about one thing, replies among it. */
export const commentsOn = (world: World, type: string, id: number): Comment[] =>
  comments(world).all.filter((comment) => comment.type === type && comment.object_id === id && world.now() - comment.created_at >= reviewTime)

/** A comment as its thread shows it, without its replies. */
export function commentRow({ world, userId }: Reader, comment: Comment): ListedComment {
  const user = accountOf(world, comment.user_id)
  const answered = comments(world).find(comment.reply_id)
  return {
    id: comment.id,
    comment_id: comment.comment_id,
    user_id: comment.user_id,
    user_type: user?.type ?? 0,
    user_name: user?.name ?? '已注销用户',
    user_avatar: user?.avatar ?? '',
    replyName: answered ? (accountOf(world, answered.user_id)?.name ?? '') : '',
    content: comment.content,
    isLike: Number(isMarked(world, 'like', userId, 'comment', comment.id)),
    like_num: likesOf(world, 'comment', comment),
    created_at: agoText(world, comment.created_at),
  }
}
