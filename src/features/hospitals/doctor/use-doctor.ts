import { computed } from 'vue'
import { doctorIndex } from '@/api/doctor'
import { usePage } from '@/runtime/page'
import { followedIn } from '@/shared/people/followed-in'
import { useRecord } from '@/shared/loading/use-record'

/** The doctor that a page is about, and whether whoever looks follows them. */
export function useDoctor() {
  const { query } = usePage('/pagesB/doctor/index', '/pagesB/doctor/doctor-details')
  const id = query.id ?? ''
  const record = useRecord(() => doctorIndex({ id }))
  const doctor = computed(() => record.data)

  return { id, record, doctor, followed: followedIn(record, 'foucs') }
}
