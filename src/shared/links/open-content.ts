import type { Choice, Id } from '@/api/types/common'
import { push } from '@/runtime/navigation'

const detailPages = {
  1: '/pagesA/news-detail/new_detail',
  2: '/pagesA/news-detail/img_detail',
  3: '/pagesA/news-detail/video_detail',
  4: '/pagesA/news-detail/minvideo_detail',
} as const
type ContentPage = (typeof detailPages)[keyof typeof detailPages] | '/pagesA/news-detail/minvideo_ndetail'

/** 1 article, 2 gallery, 3 long video, 4 short video. */
export const contentType = ({ type }: { type: Id | Choice }): number => Number(typeof type === 'object' ? type.value : type)

/** The page of a piece of content; kinds without one have none. Some places show short videos on the player of their own. */
export function contentPage(item: { type: Id | Choice }, { ownPlayer = false } = {}): ContentPage | undefined {
  const type = contentType(item)
  if (type === 4 && ownPlayer) return '/pagesA/news-detail/minvideo_ndetail'
  return type in detailPages ? detailPages[type as keyof typeof detailPages] : undefined
}

export function openContent(item: { id: Id; type: Id | Choice }, options?: { ownPlayer?: boolean }) {
  const page = contentPage(item, options)
  if (page) push(page, { articles_id: item.id })
}
