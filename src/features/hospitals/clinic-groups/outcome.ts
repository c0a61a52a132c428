import type { ClinicGroupState } from '@/api/types/campaign'

/** How a clinic's group ended; nothing while people can still join. */
export function outcomeOf({ groupon_status, groupon_end_time }: ClinicGroupState): 'complete' | 'failed' | undefined {
  if ([1, 2].includes(Number(groupon_status))) return 'complete'
  return Number(groupon_end_time ?? -1) === 0 ? 'failed' : undefined
}
