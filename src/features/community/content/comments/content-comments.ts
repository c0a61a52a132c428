import { addCommentData, addLikeComment, articleDetailComment, delRelyData } from '@/api/article'
import type { Id } from '@/api/types/common'
import { standardSource } from '@/shared/comments/standard-source'

export const contentComments = (id: Id) =>
  standardSource({ article_id: id }, { list: articleDetailComment, send: addCommentData, remove: delRelyData, like: addLikeComment })
