import { computed, reactive, ref, shallowRef } from 'vue'
import { getMallCpListData } from '@/api/points-mall'
import type { Choice, Id } from '@/api/types/common'
import { hideKeyboard } from '@/phone/keyboard'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePagedList } from '@/shared/loading/use-paged-list'

const limit = 20

/** Why a range of Dewbit can't be looked for; nothing when it can. Both ends may be open, one alone may not. */
export function rangeFault(points_start: string, points_end: string): string | undefined {
  if (points_start && !points_end) return '最高值不能为空'
  if (!points_start && points_end) return '最低值不能为空'
  return Number(points_start) > Number(points_end) ? '最低值不能大于最高值' : undefined
}

/** The goods of one series, by words, range and order. Each keeps what the others say. */
export function useSeriesGoods(series_id: Id) {
  /** What the productList stands for; what is being typed beside it counts once it is confirmed. */
  const searchParms = reactive(useKept('filter', { search: '', points_start: '', points_end: '', orderBy: 0 as Id }).value)
  const typed = reactive(useKept('typed', { search: '', points_start: '', points_end: '' }).value)
  const open = ref<'order' | 'range' | ''>('')

  const productList = usePagedList((page) => getMallCpListData({ ...searchParms, page, limit, series_id }))

  const sortList = shallowRef<Choice[]>([])
  const getSearchData = () =>
    getMallCpListData({ prepare: 1 }).then(
      ({ data }) => (sortList.value = data.data?.orderBy ?? []),
      () => {},
    )
  void getSearchData()

  /** Words count as soon as anything is confirmed. */
  function comfirmBtn(change: Partial<typeof searchParms>) {
    Object.assign(searchParms, { search: typed.search.trim() }, change)
    open.value = ''
    hideKeyboard()
    void productList.restart()
  }

  function comfirmDewbit() {
    const { points_start, points_end } = typed
    const fault = rangeFault(points_start, points_end)
    if (fault) msg(fault)
    else comfirmBtn({ points_start, points_end })
  }

  const items = computed(() => [
    {
      key: 'order' as const,
      label: sortList.value.find(({ value }) => value === searchParms.orderBy)?.name ?? '默认',
      active: Number(searchParms.orderBy) !== 0,
    },
    { key: 'range' as const, label: 'Dewbit值', active: !!searchParms.points_end },
  ])

  return { productList, items, open, typed, searchParms, sortList, getSearchData, comfirmBtn, comfirmDewbit }
}
