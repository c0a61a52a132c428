import { computed, reactive, ref, watch } from 'vue'
import { getActitiveCityProjectData, getActitiveData, getActitiveProductData } from '@/api/goods'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import { useRenewal } from '@/shared/campaign/use-campaign'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

export const sortList = [
  { value: 1, name: '智能排序' },
  { value: 2, name: '销量最高' },
  { value: 3, name: '价格最低' },
]

export function useActivitySale() {
  const page = usePage('/pagesB/exercise/index')
  const activeId = page.query.id ?? ''
  /** Somebody has chosen the tab by hand: it stays when the server names the tabs anew. */
  const isChosen = useKept('chosen', false)

  /** `type` of the tab. 0 stands for all cities and projects. */
  const searchData = reactive(useKept('filter', { type: '1', city_id: 0, project_id: 0, sort: 1 }).value)
  const list = usePagedList((page) => getActitiveProductData({ activity_id: activeId, ...searchData, limit: 20, page }))

  const filters = useRecord(() => getActitiveCityProjectData({ activity_id: activeId }), { once: true })
  const cityList = computed(() => [{ value: 0, name: '全部城市' }, ...(filters.data?.citys ?? []).map(({ code, name }) => ({ value: Number(code), name }))])
  const projects = computed(() => [{ value: 0, name: '全部项目' }, ...(filters.data?.projects ?? []).map(({ id, name }) => ({ value: Number(id), name }))])

  const header = useRecord(() => getActitiveData({ activity_id: activeId }), { once: true })
  const tabList = computed(() => header.data?.activity_table ?? [])
  const ended = computed(() => !!header.data && header.data.activity_success !== true)
  const activeShow = ref(false)
  watch(
    () => header.data,
    (sale) => {
      if (!sale) return
      page.setTitle(sale.activity_info?.title ?? '')
      activeShow.value = ended.value
      const first = tabList.value[0]?.type
      if (!isChosen.value && first && first !== searchData.type) showTab(first)
    },
  )

  /** Each tab has projects of its own; the city stays. */
  function showTab(type: string) {
    Object.assign(searchData, { type, project_id: 0, sort: 1 })
    void list.restart()
  }

  function changeTab(type: string) {
    isChosen.value = true
    showTab(type)
  }

  function changeSort(change: Partial<typeof searchData>) {
    Object.assign(searchData, change)
    void list.restart()
  }

  return { activeId, searchData, list, cityList, projects, header, tabList, ended, activeShow, changeTab, changeSort, filters, renew: useRenewal(header.load) }
}
