import { watch, type Ref } from 'vue'
import { addCommentData, addLikeComment, articleDetailComment, delRelyData } from '@/api/article'
import type { Id } from '@/api/types/common'
import type { ContentItem } from '@/api/types/content'
import { standardSource } from '@/shared/comments/standard-source'
import { useComments } from '@/shared/comments/use-comments'

export const contentComments = (id: Id) =>
  standardSource({ article_id: id }, { list: articleDetailComment, send: addCommentData, remove: delRelyData, like: addLikeComment })

/** The comments on the page's post. Whoever asks for the post again, because neither came, gets both. */
export function useContentComments(id: Id, item: Readonly<Ref<ContentItem | undefined>>, options?: Parameters<typeof useComments>[1]) {
  const comments = useComments(contentComments(id), options)
  watch(item, () => comments.list.state === 'failed' && comments.refresh())
  return comments
}
