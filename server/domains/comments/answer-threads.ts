/*
 * Serves the comments on answers: the heads of threads, the replies under one, and adding,
 * deleting and liking. Threads have two levels: a comment_id of 0 marks a head and any other names
 * the head, while reply_id names the comment that is answered directly. Who may read and write is
 * decided by the shared rules; here the rows get their shape and their pages.
 */
import type { AnswerComment } from '@/api/types/content'
import { del, get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { comments, type Comment } from '../../records/comments'
import { isMarked, likesOf, toggleMark } from '../../records/marks'
import { answerFor } from '../../records/questions'
import type { Reader } from '../../records/reader'
import { agoText } from '../../records/times'
import { addComment, latestFirst, likeComment, mostLikedFirst, removeComment, thread } from './rules'

/**
 * A comment outlives its writer's account: if that is not found, the row still appears, with a
 * substitute name, type 0 and no avatar.
 */
function rowOf({ world, userId }: Reader, comment: Comment): AnswerComment {
  const user = accountOf(world, comment.user_id)
  // Finds nothing for a head, or when the answered comment was deleted; the type is then 1 and the
  // name empty. If 8 answers head 7, its type is 1; if 9 answers 8, its type is 2, since 8 has a
  // comment_id itself.
  const answered = comments(world).find(comment.reply_id)
  return {
    id: comment.id,
    user_id: comment.user_id,
    user_type: user?.type ?? 0,
    user: { id: comment.user_id, name: user?.name ?? '已注销用户', avatar: user?.avatar ?? '' },
    user_info: { like: Number(isMarked(world, 'like', userId, 'comment', comment.id)) },
    content: comment.content,
    created_at: agoText(world, comment.created_at),
    like_count: likesOf(world, 'comment', comment),
    reply_id: comment.reply_id,
    comment_id: comment.comment_id,
    // 2: it answers another reply
    reply_type: answered?.comment_id ? 2 : 1,
    replied_user: { name: answered ? (accountOf(world, answered.user_id)?.name ?? '') : '' },
  }
}

/** Comments on the answers to questions have a shape and paths of their own. */
export const answerThreads = [
  get('/v1/answers/:id/comments/:order_by', (call) => {
    const { world, params } = call
    // Empty if the answer is not open to the reader. Heads and replies come together, and the list
    // is kept whole because the replies are counted from it.
    const all = thread(call, 'answer', params.number('id'))
    const inOrder = params.text('order_by') === 'latest' ? latestFirst : mostLikedFirst(world)
    // Heads are picked before the page is cut, so replies take up no room on it.
    const page = pageOf(all.filter(({ comment_id }) => !comment_id).toSorted(inOrder), params)
    return pagedInside(
      withRows(page, (comment) => ({ ...rowOf(call, comment), reply_count: all.filter(({ comment_id }) => comment_id === comment.id).length })),
    )
  }),

  get('/v1/comments/:id/replies/:order_by', (call) => {
    const { world, params } = call
    const head = comments(world).find(params.number('id'))
    // Reading through thread checks again that the answer is open to the reader. A missing
    // comment, or one on something other than an answer, gives an empty page.
    const replies = head?.type === 'answer' ? thread(call, 'answer', head.object_id).filter(({ comment_id }) => comment_id === head.id) : []
    const page = pageOf(replies.toSorted(params.text('order_by') === 'latest' ? latestFirst : mostLikedFirst(world)), params)
    return pagedInside(withRows(page, (reply) => rowOf(call, reply)))
  }),

  post(
    '/v1/answers/:id/comment',
    signedIn((call) => addComment(call, 'answer', call.params.number('id'), call.params.number('reply_id'))),
  ),

  del(
    '/v1/comments/:id',
    signedIn((call) => removeComment(call, call.params.number('id'))),
  ),

  /** Of an answer, or of a comment on one. */
  post(
    '/v1/questions-answers/like',
    signedIn((call) => {
      const { world, userId, params } = call
      const id = params.number('type_id')
      // likeComment also returns the new number of likes; for an answer the reply has only isLike.
      if (params.text('type') === 'comment') return likeComment(call, id)
      // The answer is looked up first, so no mark is set on one that the caller cannot read.
      return answerFor(call, id) ? ok({ isLike: Number(toggleMark(world, 'like', userId, 'answer', id)) }) : refuse('该回答不存在')
    }),
  ),
]
