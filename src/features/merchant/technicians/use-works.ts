import { computed, ref, shallowRef } from 'vue'
import { delWorksData, TopWorksData, WorksListData } from '@/api/merchant'
import type { Id } from '@/api/types/common'
import type { Work } from '@/api/types/shop'
import { msg } from '@/runtime/feedback'
import { useChange } from '@/shared/changes/use-change'
import { useRecord } from '@/shared/loading/use-record'
import { spoken } from './spoken'
import { usePinning } from './use-pinning'

/** The albums of a technician, and what their owner can do with them. */
export function useWorks(technicianId: Id) {
  const record = useRecord(() => WorksListData({ id: technicianId, limit: 20, page: 1 }))
  const works = computed(() => record.data?.data ?? [])

  const pin = usePinning({ first: () => works.value[0], send: (id) => TopWorksData({ id }), renew: record.load })

  /** The one that the question is about; it stays while the question moves out of sight. */
  const doomed = shallowRef<Work>()
  const isAsking = ref(false)
  function askToRemove(work: Work) {
    doomed.value = work
    isAsking.value = true
  }

  const { busy, run: remove } = useChange({
    rule: 'asks',
    async isDone(id: Id) {
      await record.load()
      if (record.state !== 'ready') throw new Error(record.failure)
      return !works.value.some((work) => work.id === id)
    },
    send: (id: Id) => spoken(delWorksData({ id })),
    done({ words }) {
      isAsking.value = false
      msg(words || '删除成功')
      return record.load()
    },
  })

  return { record, works, pin, askToRemove, isAsking, isRemoving: busy, remove: () => doomed.value && remove(doomed.value.id) }
}
