import type { PagedInside } from '@/api/request'
import type { ContentItem } from '@/api/types/content'

export const emptyLikes = { emptyText: '期待你的小心心', emptySrc: 'static/no-find/icon-no-like.png' }

/** What somebody liked is known already: its title and pictures are enough. */
export const inShort = ({ data }: PagedInside<ContentItem>): ContentItem[] =>
  (data?.data ?? []).map((item) => ({ ...item, puretext: undefined, projects: undefined }))
