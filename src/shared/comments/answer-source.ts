import { addAnswerCommentData, answerCommentListData, delCommentData, likeCommentData, replyCommentData } from '@/api/article'
import type { Id } from '@/api/types/common'
import type { AnswerComment } from '@/api/types/content'
import { mapRows, type CommentSource, type ThreadComment } from './comment'

const commentOf = (comment: AnswerComment): ThreadComment => ({
  id: comment.id,
  author: { id: comment.user_id, type: comment.user_type, name: comment.user?.name ?? '', avatar: comment.user?.avatar },
  text: comment.content,
  time: comment.created_at,
  liked: !!Number(comment.user_info?.like),
  likes: comment.like_count,
  replyCount: comment.reply_count ?? 0,
  headId: comment.reply_id ? comment.comment_id : undefined,
  answers: comment.reply_type === 2 && comment.replied_user?.name ? `回复 ${comment.replied_user.name}` : undefined,
})

/** The comments on an answer to a question: the latest first, their replies the most liked first. */
export const answerSource = (answer_id: Id): CommentSource => ({
  list: async (page) => mapRows(await answerCommentListData({ answer_id, order_by: 'latest', page, per_page: 10 }), commentOf),
  replies: async ({ id }, page) => mapRows(await replyCommentData({ comment_id: id, order_by: 'like', page, per_page: 10 }), commentOf),
  send: (content, answered) =>
    addAnswerCommentData({
      answer_id,
      content,
      comment_id: answered?.headId ?? answered?.id ?? '',
      reply_id: answered?.id ?? '',
      reply_user_id: answered?.author.id ?? '',
    }),
  remove: ({ id }) => delCommentData({ comment_id: id }),
  async like({ id, liked, likes }) {
    const reply = await likeCommentData({ type: 'comment', type_id: id })
    // The server does not tell how it stands now
    return { ...reply, data: { ...reply.data, data: { isLike: Number(!liked), like_num: likes === undefined ? undefined : likes + (liked ? -1 : 1) } } }
  },
})
