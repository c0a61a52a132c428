import type { Id } from '@/api/types/common'

/** Waiting, passed, refused. */
export const reviewStates = [0, 1, 9]

const looks: Record<number, 'waiting' | 'refused'> = { 0: 'waiting', 9: 'refused' }

/** Something that the platform looks at, as `ReviewRecord` draws it. It stands as its tab says. */
export function underReview(tab: Id, { remark, created_at, approve_at }: { remark?: string | null; created_at?: string; approve_at?: string | null }) {
  const review: 'waiting' | 'refused' | 'passed' = looks[Number(tab)] ?? 'passed'
  const last = review === 'waiting' ? { event: '提交时间', time: created_at } : { event: '审核时间', time: approve_at }
  return { review, reason: remark, ...last }
}
