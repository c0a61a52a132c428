import { userDiaryLikeList } from '@/api/article'
import { getLikeList } from '@/api/user-centre'
import { usePagedList } from '@/shared/loading/use-paged-list'

export const emptyLikes = { emptyText: '期待你的小心心', emptySrc: 'static/no-find/icon-no-like.png' }

/** Liked posts (1) or videos (4). */
export function useLikedContent(type: 1 | 4) {
  const list = usePagedList((page) => getLikeList({ type, page, limit: 10 }))
  return list
}

export function useLikedDiaries() {
  const list = usePagedList((page) => userDiaryLikeList({ page, limit: 10 }))
  return list
}
