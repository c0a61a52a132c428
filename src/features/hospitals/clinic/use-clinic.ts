import { computed } from 'vue'
import { companyInfo, companyRecommend } from '@/api/hospital'
import type { Id } from '@/api/types/common'
import { whereabouts } from '@/shared/location/record'
import { followedIn } from '@/shared/people/followed-in'
import { useRecord } from '@/shared/loading/use-record'

/** The clinic that a page is about, and whether one follows it. */
export function useClinic(id: Id) {
  const record = useRecord(() => companyInfo({ id, platform: 1, limit: 2, ...whereabouts() }))

  return { record, clinic: computed(() => record.data), followed: followedIn(record, 'is_follow') }
}

/** Other clinics that people may like, beside the one that the page is about. */
export const useRecommended = (id: Id) => useRecord(() => companyRecommend({ id, ...whereabouts() }), { once: true })
