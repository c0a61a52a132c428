import type { FollowUp, ReturnVisit } from '@/api/types/partner'
import { handOver } from '@/shared/hand-over/hand-over'

// What the lists give along to the forms to be corrected; a form that is opened without it takes something new

export const oneFollowInfo = handOver<FollowUp>()
export const oneVisitPlan = handOver<ReturnVisit>()
