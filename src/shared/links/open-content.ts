import type { Choice, Id } from '@/api/types/common'
import { push } from '@/runtime/navigation'

const detailPages: Record<number, string> = { 1: 'new_detail', 2: 'img_detail', 3: 'video_detail', 4: 'minvideo_detail' }

/** 1 article, 2 gallery, 3 long video, 4 short video. */
export const contentType = ({ type }: { type: Id | Choice }): number => Number(typeof type === 'object' ? type.value : type)

/** The page of a piece of content; kinds without one have none. Some places show short videos on the player of their own. */
export function contentPage(item: { type: Id | Choice }, { ownPlayer = false } = {}): string | undefined {
  const type = contentType(item)
  const page = type === 4 && ownPlayer ? 'minvideo_ndetail' : detailPages[type]
  return page && `/pagesA/news-detail/${page}`
}

export function openContent(item: { id: Id; type: Id | Choice }, options?: { ownPlayer?: boolean }) {
  const page = contentPage(item, options)
  if (page) push(page, { articles_id: item.id })
}
