import { computed, watch } from 'vue'
import { getGoodsLable } from '@/api/category'
import { getGoodsList } from '@/api/goods'
import type { Id } from '@/api/types/common'
import { useKept } from '@/runtime/memory'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

export interface GoodsLabel {
  /** Empty for everything, "tj" for what is recommended. */
  id: Id
  name: string
  /** How many goods have it. */
  count?: number
}

export const allGoods: GoodsLabel = { id: '', name: '全部' }

/** What the list of goods takes for a label. */
export const filterOf = (label: Id) => (label === 'tj' ? { is_recom: 1 } : label ? { category_id: label } : {})

interface Options {
  limit?: number
  /** Sent with the goods alone: `city_id` 0 asks for those of every city, `category_id` 0 for all labels. */
  goodsFilter?: { city_id?: 0; category_id?: 0 }
  /** Without labels there are no goods to ask for. */
  onlyLabelled?: boolean
}

/** What a clinic or a doctor offers, under the labels that its goods have. */
export function useLabelledGoods(owner: { company_id?: Id } | { doctor_id?: Id }, { limit = 10, goodsFilter, onlyLabelled = false }: Options = {}) {
  const record = useRecord(() => getGoodsLable({ ...owner }), { once: true })
  const labels = computed<GoodsLabel[]>(() => [allGoods, ...(record.data ?? [])])
  const chosen = useKept<Id>('label', allGoods.id)

  const list = usePagedList((page) => getGoodsList({ ...owner, ...goodsFilter, page, limit, ...filterOf(chosen.value) }), { immediate: false })
  watch(
    () => record.data,
    (found) => (found?.length || !onlyLabelled) && list.restart(),
  )

  /** Also loads anew what is chosen already. */
  function choose(label: Id) {
    chosen.value = label
    void list.restart()
  }

  return { record, labels, chosen, choose, list }
}
