import { computed } from 'vue'
import { productEvaluateListData } from '@/api/goods'
import type { Id } from '@/api/types/common'
import { useKept } from '@/runtime/memory'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

/** What was said of a clinic, under tabs by score. The tabs stay, also over a score that nobody gave. */
export function useReviews(company_id: Id) {
  const summary = useRecord(() => productEvaluateListData({ company_id, prepare: 1 }))
  const tabs = computed(() =>
    Object.values(summary.data?.scores ?? {}).map(({ value, name, count }) => ({ type: value, name: Number(count) ? `${name}(${count})` : name })),
  )

  const scores = useKept<Id>('score', 0)
  const list = usePagedList((page) => productEvaluateListData({ company_id, scores: scores.value, page, limit: 5 }))

  function changeTab(value: Id) {
    scores.value = value
    void list.restart()
  }

  return { tabs, scores, list, changeTab }
}
