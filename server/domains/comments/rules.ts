/*
 * Holds the rules that the comment endpoints share: what a reader sees of a thread, how it is
 * sorted, and how comments are added, deleted and liked. Reading, adding and liking depend on
 * whether the commented thing is open to the caller; deleting depends on who wrote the comment.
 * Comments of all types share one store and are told apart by type and object_id.
 */
import type { Reply } from '@/api/types/reply'
import type { LikeState } from '@/api/types/common'
import type { Call } from '../../frame/endpoints'
import { ok, refuse, type Refusal } from '../../frame/reply'
import { articleFor } from '../../records/articles'
import { comments, commentsOn, type Comment } from '../../records/comments'
import { diaryFor } from '../../records/diaries'
import { tellOfComment } from '../../records/echoes'
import { evaluations } from '../../records/evaluations'
import { likesOf, toggleMark } from '../../records/marks'
import { answerFor } from '../../records/questions'
import type { Reader } from '../../records/reader'
import type { World } from '../../world'

/** What can be commented, for whoever may read it: a private diary keeps its comments as well. */
const find: Record<string, (reader: Reader, id: number) => unknown> = {
  article: articleFor,
  diary: diaryFor,
  answer: answerFor,
  // Ignores who is asking: an evaluation is open as soon as it is found.
  evaluation: ({ world }, id) => evaluations(world).find(id),
}
/**
 * A type without an entry above counts as closed and raises no error.
 */
const isOpenTo = (reader: Reader, type: string, id: number) => !!find[type]?.(reader, id)

/** The comments on something, replies among them. */
export const thread = (reader: Reader, type: string, id: number): Comment[] => (isOpenTo(reader, type, id) ? commentsOn(reader.world, type, id) : [])

/**
 * The id decides between equal times, so the order stays the same from page to page.
 */
export const latestFirst = (one: Comment, other: Comment) => other.created_at - one.created_at || other.id - one.id
export const mostLikedFirst = (world: World) => (one: Comment, other: Comment) =>
  likesOf(world, 'comment', other) - likesOf(world, 'comment', one) || latestFirst(one, other)

/** Keeps a comment until somebody has read it. A reply to a reply belongs to the comment at the head of the thread. */
export function addComment(call: Call<'content'>, type: string, object_id: number, answers: number): Refusal | Reply<never> {
  const { world, userId, params } = call
  if (!isOpenTo(call, type, object_id)) return refuse('该内容不存在或已删除')
  // Longer texts are cut silently, not refused.
  const content = params.text('content').slice(0, 100)
  if (!content) return refuse('请输入评论内容')
  const answered = comments(world).find(answers)
  // With `answers` at 0 this is a new head and the check is skipped. Otherwise the answered
  // comment must exist and hang on the same object, so a reply cannot cross into another thread.
  if (answers && (answered?.type !== type || answered.object_id !== object_id)) return refuse('该评论已删除')

  // Keeps threads two levels deep. Answering head 7, whose comment_id is 0, gives comment_id 7;
  // answering reply 9, which carries 7, gives 7 again, while reply_id is 9.
  const comment = { type, object_id, user_id: userId, comment_id: answered ? answered.comment_id || answered.id : 0, reply_id: answers, content }
  comments(world).add({ ...comment, earlier_likes: 0, created_at: world.now() })
  tellOfComment(world, userId, type, object_id, content, answered?.user_id)
  return ok()
}

export function removeComment({ world, userId }: Call, id: number): Refusal | Reply {
  const comment = comments(world).find(id)
  if (!comment) return refuse('该评论已删除')
  if (comment.user_id !== userId) return refuse('只能删除自己的评论')
  // Replies carry the id of their head, so they go with it. Deleting a reply takes only that one,
  // even if others answer it.
  for (const one of comments(world).all) if (one.id === id || one.comment_id === id) comments(world).remove(one.id)
  return ok()
}

export function likeComment(call: Call, id: number): Refusal | Reply<LikeState> {
  const { world, userId } = call
  const comment = comments(world).find(id)
  // The commented thing is checked too, as it may have been closed to the caller after the comment
  // was written.
  if (!comment || !isOpenTo(call, comment.type, comment.object_id)) return refuse('该评论已删除')
  const isLike = Number(toggleMark(world, 'like', userId, 'comment', id))
  // Counted after the toggle, so the number already includes the change.
  return ok({ isLike, like_num: likesOf(world, 'comment', comment) })
}
