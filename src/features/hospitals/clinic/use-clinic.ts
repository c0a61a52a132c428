import { computed, watch } from 'vue'
import { companyInfo, companyRecommend } from '@/api/hospital'
import { onShow, usePage } from '@/runtime/page'
import { readLocation } from '@/shared/location/record'
import { useRecord, type LoadedRecord } from '@/shared/use-record'
import { useSession } from '@/store/session'

/** The clinic that a page is about, and others that people may like. */
export function useClinic() {
  const { query } = usePage()
  const id = query.id ?? ''

  /** Distances are told to whoever was located. */
  const whereabouts = () => {
    const { latitude: lat, longitude: lng } = readLocation() ?? {}
    return lat ? { lat, lng } : {}
  }
  const record = useRecord(() => companyInfo({ id, platform: 1, limit: 2, ...whereabouts() }))
  const recommended = useRecord(() => companyRecommend({ id, ...whereabouts() }))
  retryOnReturn(recommended)

  // What one follows and has claimed is one's own
  const session = useSession()
  watch(() => session.userInfo.id, record.load)

  const clinic = computed(() => record.data)
  const followed = computed({
    get: () => Number(clinic.value?.is_follow ?? 0) !== 0,
    set: (now) => {
      if (clinic.value) record.data = { ...clinic.value, is_follow: Number(now) }
    },
  })

  return { id, record, clinic, followed, recommended }
}

/** A part that the page can do without says nothing when it can't be loaded, and tries again when somebody comes back. */
export function retryOnReturn(record: LoadedRecord<unknown>) {
  onShow(() => void (record.state === 'failed' && record.load()))
}
