import { shallowRef, type Ref } from 'vue'
import { getDiaryList, getGoodsList, getHotList } from '@/api/goods'
import type { Id, Position } from '@/api/types/common'
import type { DiaryEntry } from '@/api/types/diary'
import type { GoodsBrief, GoodsEntry } from '@/api/types/goods'

/** What else the clinic has to show: its diaries, its recommended goods, and the combos that sell well around it. */
export function useClinicOffers() {
  const diaryList = shallowRef<DiaryEntry[]>()
  const hotRecomData = shallowRef<GoodsEntry[]>()
  const hotList = shallowRef<GoodsBrief[]>()

  function load(company: Id, { longitude, latitude }: Position) {
    const position = longitude && latitude ? { longitude, latitude } : {}
    void fill(
      hotRecomData,
      getGoodsList({ is_recom: 1, company_id: company, limit: 5 }).then(({ data: reply }) => reply.data),
    )
    void fill(
      diaryList,
      getDiaryList({ id: company, page: 1 }).then(({ data: reply }) => reply.data?.data),
    )
    void fill(
      hotList,
      getHotList({ company_id: company, ...position }).then(({ data: reply }) => reply.data),
    )
  }

  return { diaryList, hotRecomData, hotList, load }
}

/** Each list comes by itself. One that fails stays as it was, or empty. */
async function fill<Row>(list: Ref<Row[] | undefined>, answer: Promise<Row[] | null | undefined>) {
  const rows = await answer.catch(() => undefined)
  list.value = rows ?? list.value ?? []
}
