import { loveArticleData } from '@/api/article'
import type { ContentItem } from '@/api/types/content'
import { msg } from '@/runtime/feedback'
import { answerOf, isAccepted } from '@/shared/answer'
import { contentType } from '@/shared/open-content'
import { videoCover } from '@/shared/picture'
import { oneAtATime } from '@/shared/use-once'

export const isVideo = (item: Pick<ContentItem, 'type'>) => contentType(item) === 3 || contentType(item) === 4

export const picturesOf = ({ images, gallery }: Pick<ContentItem, 'images' | 'gallery'>): string[] => {
  if (Array.isArray(images)) return images
  return images ? [images] : (gallery ?? []).map(({ image_url }) => image_url)
}

export const coverOf = (item: ContentItem): string | undefined => (isVideo(item) && videoCover(item)) || picturesOf(item)[0]

/** Likes a post or takes the like back; the post then carries what the server says. */
export const likeContent = oneAtATime(async (item: ContentItem) => {
  const reply = await answerOf(loveArticleData({ type: contentType(item), article_id: item.id }))
  if (!reply) return
  if (!isAccepted(reply) || !reply.data) return msg(reply.message)
  item.like_id = Number(reply.data.state) === 1 ? 1 : null
  item.like_num = reply.data.like_num
})
