import type { HttpReply } from '@/api/request'
import { isAccepted } from './answer'
import { standardRows, type PagedReply, type RowOf } from '../loading/use-paged-list'

/** The rows of a list that shows one state at a time. A review may be over before anybody looks for what was sent. */
export async function inAnyState<List extends PagedReply>(states: readonly number[], list: (status: number) => Promise<HttpReply<List>>) {
  const replies = await Promise.all(states.map(list))
  if (!replies.every(({ data }) => isAccepted(data))) throw new Error('Some of them are missing')
  return { ...replies[0]!, data: { data: replies.flatMap(({ data }) => standardRows<List, RowOf<List>>(data)) } }
}
