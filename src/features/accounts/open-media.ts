import type { ContentItem } from '@/api/types/content'
import { push } from '@/runtime/navigation'

/** Only self-media accounts have a page that an author's name leads to. */
export function openMedia({ media_id, media }: ContentItem) {
  if (Number(media_id) > 0) push('/pagesA/news-detail/media_center', { id: media?.id ?? media_id })
}
