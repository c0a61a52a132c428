import type { PagedInside } from '@/api/request'
import type { ContentItem } from '@/api/types/content'
import { getLikeList } from '@/api/user-centre'
import { usePagedList } from '@/shared/use-paged-list'

export const emptyLikes = { emptyText: '期待你的小心心', emptySrc: 'static/no-find/icon-no-like.png' }

/** What somebody liked is known already: its title and pictures are enough. */
const inShort = ({ data }: PagedInside<ContentItem>): ContentItem[] =>
  (data?.data ?? []).map((item) => ({ ...item, puretext: undefined, projects: undefined }))

/** Liked posts (1) or videos (4). */
export function useLikedContent(type: 1 | 4) {
  return usePagedList((page) => getLikeList({ type, page, limit: 10 }), { rowsOf: inShort })
}
