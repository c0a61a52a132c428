import type { HttpReply, PagedOnTop } from '@/api/request'
import type { IntentionOrder } from '@/api/types/partner'
import { isAccepted } from '@/shared/changes/answer'

/** What the list of intentions can be narrowed down to; empty values narrow nothing. */
export const noFilter = () => ({ state: '', start: '', end: '', name: '', telphone: '', intention_project: '' })
export type IntentionFilter = ReturnType<typeof noFilter>

export const states = ['新单', '跟进中', '到院', '成交', '不成交', '重单'].map((name) => ({ value: name, name }))

export const words = [
  { title: '姓名', field: 'name', placeholder: '客户的姓名' },
  { title: '联系方式', field: 'telphone', placeholder: '客户的联系电话或手机号' },
  { title: '意向项目', field: 'intention_project', placeholder: '客户的意向项目' },
] as const

/** Whether an intention is among those that the partner looks for. */
export function isAsked(order: IntentionOrder, filter: IntentionFilter): boolean {
  const { state, start, end } = filter
  const [first, last] = start && end && start > end ? [end, start] : [start, end]
  const day = (order.created_at ?? '').slice(0, 10)
  return (
    (!state || order.follow_status === state) &&
    day >= first &&
    (!last || (!!day && day <= last)) &&
    words.every(({ field }) => (order[field] ?? '').includes(filter[field]))
  )
}

/** The server knows no filter: what somebody looks for may stand on any page. Gives all of them as a single one, or what the server refused. */
export async function everyPage<Row>(ask: (page: number) => Promise<HttpReply<PagedOnTop<Row>>>) {
  const all = await ask(1)
  const rows = [...(all.data.data ?? [])]
  for (let page = 2; page <= Number(all.data.last_page); page++) {
    const next = await ask(page)
    if (!isAccepted(next.data)) return next
    // Rows have gone since the first page was counted
    if (!next.data.data?.length) break
    rows.push(...next.data.data)
  }
  return { ...all, data: { ...all.data, data: rows, current_page: all.data.last_page } }
}
