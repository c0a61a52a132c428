import { getLikeList } from '@/api/user-centre'
import { usePagedList } from '@/shared/use-paged-list'

export const emptyLikes = { emptyText: '期待你的小心心', emptySrc: 'static/no-find/icon-no-like.png' }

/** Liked posts (1) or videos (4). */
export const useLikedContent = (type: 1 | 4) => usePagedList((page) => getLikeList({ type, page, limit: 10 }))
