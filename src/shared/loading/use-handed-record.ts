import { watch } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import { useRecord, type LoadedRecord, type RecordOptions } from './use-record'

/** The record that this page was opened with. Who came by a link, or logs in after somebody else, has none: for them the server is asked. What was handed over is renewed only with `once: false`. */
export function useHandedRecord<Data>(
  handed: () => NonNullable<Data> | undefined,
  ask: () => Promise<HttpReply<Reply<Data>>>,
  { once = true }: Pick<RecordOptions, 'once'> = {},
): LoadedRecord<NonNullable<Data>> {
  const record = useRecord(ask, { immediate: false, once })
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
