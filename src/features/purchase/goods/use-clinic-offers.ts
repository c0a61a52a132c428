import { getDiaryList, getGoodsList, getHotList } from '@/api/goods'
import type { Id, Position } from '@/api/types/common'
import { useRecord } from '@/shared/loading/use-record'

/** What else the clinic has to show: its diaries, its recommended goods, and the combos that sell well around it. Each comes by itself. */
export function useClinicOffers() {
  let company_id: Id = ''
  let position: Position = {}

  const options = { immediate: false, once: true }
  const diaries = useRecord(() => getDiaryList({ id: company_id, page: 1 }), options)
  const recommended = useRecord(() => getGoodsList({ is_recom: 1, company_id, limit: 5 }), options)
  const combos = useRecord(() => getHotList({ company_id, ...position }), options)

  function load(company: Id, { longitude, latitude }: Position) {
    company_id = company
    position = longitude && latitude ? { longitude, latitude } : {}
    for (const list of [recommended, diaries, combos]) void list.load()
  }

  return { diaries, recommended, combos, load }
}
