import type { GroupState } from '@/api/types/campaign'

const outcomes: Record<number, 'failed' | 'complete'> = { 0: 'failed', 1: 'complete', 2: 'complete' }

/** How a group ended; nothing while people can still join. */
export const outcomeOf = ({ groupon_status }: GroupState) => outcomes[Number(groupon_status)]
