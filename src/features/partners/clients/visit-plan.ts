import type { ReturnVisit } from '@/api/types/partner'

export const visitTypes = ['术前回访', '术后回访', '未到院回访', '未成交回访', '术后复查'].map((name) => ({ value: name, name }))

/** What a call is to be about; the last one is told in the partner's own words. */
export const ownWords = '4'
export const planItems = [
  { value: '1', name: '询问未成交原因' },
  { value: '2', name: '排除客户疑虑' },
  { value: '3', name: '优惠项目推荐' },
  { value: ownWords, name: '其他' },
]

export const plannedItems = ({ plan_type, plan_other }: ReturnVisit): string[] =>
  (plan_type ?? []).map((code) => (String(code) === ownWords ? (plan_other ?? '') : (planItems.find(({ value }) => value === String(code))?.name ?? '')))
