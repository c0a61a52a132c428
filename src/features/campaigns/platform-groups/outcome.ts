import type { GroupState } from '@/api/types/campaign'

type Outcome = 'failed' | 'complete'

const outcomes: Record<number, Outcome> = { 0: 'failed', 1: 'complete', 2: 'complete' }

/** How a group ended; nothing while people can still join. */
export const outcomeOf = ({ groupon_status }: GroupState) => outcomes[Number(groupon_status)]

/** The same by the `groups_status` of a purchase, which has numbers of its own. */
export const purchaseOutcomes: Record<number, Outcome> = { 1: 'complete', 2: 'failed' }
