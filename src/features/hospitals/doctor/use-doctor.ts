import { computed } from 'vue'
import { doctorIndex } from '@/api/doctor'
import { usePage } from '@/runtime/page'
import { keepCurrent } from '@/shared/loading/keep-current'
import { useRecord } from '@/shared/loading/use-record'

/** The doctor that a page is about, and whether whoever looks follows them. */
export function useDoctor() {
  const { query } = usePage()
  const id = query.id ?? ''
  const record = useRecord(() => doctorIndex({ id }))
  const doctor = computed(() => record.data)

  keepCurrent(record.load)

  const followed = computed({
    get: () => doctor.value?.foucs === 1,
    set: (now) => {
      const { value } = doctor
      if (!value || now === followed.value) return
      record.data = { ...value, foucs: Number(now), fans: value.fans === undefined ? undefined : value.fans + (now ? 1 : -1) }
    },
  })

  /** No answer came to a follow, and it may have happened all the same: tells how it stands if that is new. */
  async function lookAgain(): Promise<0 | 1 | undefined> {
    const before = followed.value
    await record.load()
    return followed.value === before ? undefined : followed.value ? 1 : 0
  }

  return { id, record, doctor, followed, lookAgain }
}
