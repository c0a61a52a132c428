import type { HttpReply, PagedInside, Reply } from '@/api/request'
import type { Id, LikeState } from '@/api/types/common'
import type { Comment } from '@/api/types/content'
import { mapRows, type CommentOrder, type CommentSource, type ThreadComment } from './comment'

/** So many replies stand under their comment from the start; more are folded. */
const unfolded = 3

const commentOf = (comment: Comment): ThreadComment => ({
  id: comment.id,
  author: { id: comment.user_id, type: comment.user_type, name: comment.user_name, avatar: comment.user_avatar },
  text: comment.content,
  time: comment.created_at,
  liked: comment.isLike === 1,
  likes: comment.like_num,
  replyCount: comment.commentnums ?? 0,
  replies: (comment.commentnums ?? 0) > unfolded ? undefined : (comment.chlidrens ?? []).map(commentOf),
  answers: comment.replyName,
})

type Asked<Subject> = Subject & { page: number; limit: number; comment_id: Id; orderby: number }

interface Endpoints<Subject> {
  list: (data: Asked<Subject>) => Promise<HttpReply<PagedInside<Comment>>>
  send: (data: Asked<Subject> & { content: string }) => Promise<HttpReply<Reply>>
  remove: (data: { id: Id }) => Promise<HttpReply<Reply>>
  like: (data: { id: Id }) => Promise<HttpReply<Reply<LikeState>>>
}

/** Evaluations, posts and diaries have endpoints of their own that all speak alike; `subject` names the thing: `{ article_id: 5 }`. */
export function standardSource<Subject extends object>(subject: Subject, { list, send, remove, like }: Endpoints<Subject>): CommentSource {
  const ask = async (page: number, orderby: CommentOrder, comment_id: Id = '') =>
    mapRows(await list({ page, limit: 10, ...subject, comment_id, orderby }), commentOf)
  return {
    list: ask,
    replies: ({ id }, page, order) => ask(page, order, id),
    send: (content, answered) => send({ page: 1, limit: 10, ...subject, comment_id: answered?.id ?? '', orderby: 0, content }),
    remove: ({ id }) => remove({ id }),
    like: ({ id }) => like({ id }),
  }
}
