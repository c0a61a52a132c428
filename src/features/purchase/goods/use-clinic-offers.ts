import { shallowRef } from 'vue'
import { getDiaryList, getGoodsList, getHotList } from '@/api/goods'
import type { Id, Position } from '@/api/types/common'
import type { DiaryEntry } from '@/api/types/content'
import type { GoodsBrief, GoodsEntry } from '@/api/types/goods'

/** What else the clinic has to show: its diaries, its recommended goods, and the combos that sell well around it. */
export function useClinicOffers() {
  const diaryList = shallowRef<DiaryEntry[]>([])
  const hotRecomData = shallowRef<GoodsEntry[]>([])
  const hotList = shallowRef<GoodsBrief[]>([])

  /** Each list comes by itself; one that fails stays as it was. */
  function load(company: Id, { longitude, latitude }: Position) {
    const position = longitude && latitude ? { longitude, latitude } : {}
    const lists = [
      getGoodsList({ is_recom: 1, company_id: company, limit: 5 }).then(({ data: reply }) => (hotRecomData.value = reply.data ?? [])),
      getDiaryList({ id: company, page: 1 }).then(({ data: reply }) => (diaryList.value = reply.data?.data ?? [])),
      getHotList({ company_id: company, ...position }).then(({ data: reply }) => (hotList.value = reply.data ?? [])),
    ]
    void Promise.allSettled(lists)
  }

  return { diaryList, hotRecomData, hotList, load }
}
