/** What the list of intentions can be narrowed down to; empty values narrow nothing. */
export const noFilter = () => ({
  follow_start: '',
  follow_end: '',
  reserve_start: '',
  reserve_end: '',
  arrival_start: '',
  arrival_end: '',
  write_start: '',
  write_end: '',
  /** As with an intention: 1 for "已促成". */
  follow_type: '',
  intend: 0,
  follow_method: '',
  source_method: '',
  name: '',
  telphone: '',
  qq_num: '',
  intention_project: '',
  follow_record: '',
})
export type IntentionFilter = ReturnType<typeof noFilter>

export const periods = [
  { title: '跟进时间', start: 'follow_start', end: 'follow_end' },
  { title: '预约就诊时间', start: 'reserve_start', end: 'reserve_end' },
  { title: '到诊时间', start: 'arrival_start', end: 'arrival_end' },
  { title: '客户登记时间', start: 'write_start', end: 'write_end' },
] as const

export const words = [
  { title: '姓名', field: 'name', placeholder: '客户的姓名' },
  { title: '联系方式', field: 'telphone', placeholder: '客户的联系电话或手机号' },
  { title: '意向项目', field: 'intention_project', placeholder: '客户的意向项目' },
  { title: 'QQ', field: 'qq_num', placeholder: '客户的QQ号码' },
  { title: '跟进内容', field: 'follow_record', placeholder: '填写跟进内容关键词' },
] as const

/** What is sent: only what was filled in, and days in their order. */
export function filterFields(filter: IntentionFilter): Partial<IntentionFilter> {
  const sorted = { ...filter }
  for (const { start, end } of periods)
    if (filter[start] && filter[end] && filter[start] > filter[end]) Object.assign(sorted, { [start]: filter[end], [end]: filter[start] })
  return Object.fromEntries(Object.entries(sorted).filter(([, value]) => value))
}
