import { onScopeDispose } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import { hideKeyboard } from '@/phone/keyboard'
import { oneAtATime } from '@/shared/changes/use-once'
import { footprintOf, useGuestFootprint } from '@/shared/visits/footprints'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'

/** The goods of a campaign that a page is about. */
export function useCampaign<Data extends { id: Id }>(ask: () => Promise<HttpReply<Reply<Data>>>) {
  const record = useRecord(ask)
  useGuestFootprint(footprintOf.goods, () => record.data)
  hideKeyboard()
  return { record, renew: useRenewal(record.load) }
}

/** For the end of a countdown: asks again a second later, when it is over for the server too. One question at a time, and none on a closed page. */
export function useRenewal(load: () => Promise<unknown>) {
  let closed = false
  onScopeDispose(() => (closed = true))

  return oneAtATime(async () => {
    await wait(1000)
    if (!closed) await load()
  })
}
