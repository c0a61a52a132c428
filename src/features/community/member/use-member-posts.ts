import { articlelist } from '@/api/diary'
import type { MemberHome } from '@/api/types/diary'
import { usePagedList } from '@/shared/loading/use-paged-list'

export interface MemberList {
  member: MemberHome
  /** The kind of posts, as the tab has it. */
  type: number | string
}

/** Posts under review are for their author alone. */
export const mayRead =
  ({ isOwn }: MemberHome) =>
  (row: { is_audit?: number }) =>
    isOwn === 1 || row.is_audit !== 0

export function useMemberPosts({ member, type }: MemberList) {
  const list = usePagedList((page) => articlelist({ page, limit: 20, user_id: member.id, type }), { rowsOf: ({ data }) => data?.data?.filter(mayRead(member)) })
  return list
}
