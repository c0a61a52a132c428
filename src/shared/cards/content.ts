import type { Id } from '@/api/types/common'
import type { ContentItem } from '@/api/types/content'
import { push } from '@/runtime/navigation'
import { videoCover } from '@/shared/picture'

const detailPages: Record<number, string> = { 1: 'new_detail', 2: 'img_detail', 3: 'video_detail', 4: 'minvideo_detail' }

const contentType = ({ type }: Pick<ContentItem, 'type'>): number => Number(typeof type === 'object' ? type.value : type)
export const isVideo = (item: Pick<ContentItem, 'type'>) => contentType(item) === 3 || contentType(item) === 4

/** Opens a piece of content on the page of its kind; kinds without a page open nothing. Some lists show short videos on the player of their own. */
export function openContent(item: { id: Id; type: ContentItem['type'] }, { ownPlayer = false } = {}) {
  const type = contentType(item)
  const page = type === 4 && ownPlayer ? 'minvideo_ndetail' : detailPages[type]
  if (page) push(`/pagesA/news-detail/${page}`, { articles_id: item.id })
}

export const picturesOf = ({ images, gallery }: Pick<ContentItem, 'images' | 'gallery'>): string[] => {
  if (Array.isArray(images)) return images
  return images ? [images] : (gallery ?? []).map(({ image_url }) => image_url)
}

export const coverOf = (item: ContentItem): string | undefined => (isVideo(item) && videoCover(item)) || picturesOf(item)[0]
