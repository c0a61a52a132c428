import { articlelist, userDiaryList } from '@/api/diary'
import type { Reply } from '@/api/request'
import type { Refused } from '@/api/types/common'
import type { ContentItem } from '@/api/types/content'
import type { DiaryEntry } from '@/api/types/diary'
import { msg } from '@/runtime/feedback'
import { useChange, type Change } from '@/shared/changes/use-change'
import type { PagedReply } from '@/shared/loading/use-paged-list'
import { useSession } from '@/store/session'

/** Sends what somebody wrote, and tells in the server's words what is wrong with it. */
export const usePublishing = <Sent, Body extends Reply, List extends PagedReply>(change: Change<[Sent], Body, List>) =>
  useChange<[Sent], Body, List>({
    mask: '发布中',
    refusal: () => '发布失败',
    failed: ({ reply, words }) => msg((reply?.data as Refused | null | undefined)?.validate || words, 2500),
    ...change,
  })

/** Articles (1) and galleries (2) stand in their author's own list from the first moment on, also while they wait for their review. */
export const amongOwnPosts = (type: 1 | 2) => ({
  rule: 'adds' as const,
  list: () => articlelist({ user_id: useSession().userInfo.id ?? '', type, page: 1, limit: 20 }),
  isIt: (row: ContentItem, { title }: { title: string }) => row.title.trim() === title.trim(),
})

/** So do diaries. Their words come back as HTML, and are no help in finding them. */
export const amongOwnDiaries = {
  rule: 'adds' as const,
  list: () => userDiaryList({ user_id: useSession().userInfo.id ?? '', type: 6, page: 1, limit: 20 }),
  isIt: (row: DiaryEntry, { images }: { images: string[] }) => String(row.images ?? []) === String(images),
}
