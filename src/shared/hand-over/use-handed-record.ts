import { watch } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { useRecord, type LoadedRecord } from '@/shared/loading/use-record'
import { useHanded, type HandOver } from './hand-over'

/** The record that this page was opened with. Who came by an address or a reload has none: for them the server is asked. */
export function useHandedRecord<Data>(place: HandOver<NonNullable<Data>>, ask: () => Promise<HttpReply<Reply<Data>>>): LoadedRecord<NonNullable<Data>> {
  const handed = useHanded(place)
  const record = useRecord(ask, { immediate: false })
  watch(
    handed,
    (data) => {
      record.data = data
      if (data) record.state = 'ready'
      else void record.load()
    },
    { immediate: true },
  )
  return record
}
