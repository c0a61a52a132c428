import { computed, reactive } from 'vue'
import { marketIndex } from '@/api/client-crm'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { currentCity, type ListedCity } from '@/shared/location/record'
import { isFinished } from './items'

export const marketTabs = [
  { type: 0, name: '变美案例', icon: 'diary' },
  { type: 1, name: '精选商品', icon: 'tag' },
  { type: 2, name: '推荐名医', icon: 'stethoscope' },
]
export const caseTypes = ['全部', '大咖营销', '经典案例', '营销知识', '营销技巧'].map((name, value) => ({ value, name }))

const plain = { value: 0, name: '默认排序' }
const viewed = { value: 2, name: '浏览数' }
const passedOn = { value: 3, name: '分享数' }
const sorts = [
  [plain, viewed, passedOn, { value: 1, name: '发布时间' }],
  [plain, viewed, passedOn, { value: 4, name: '购买数' }],
  [plain, viewed, passedOn],
]

const unfiltered = () => ({ keyword: '', city: undefined as ListedCity | undefined, category_id: 0 as Id, category: '', case_type: 0, sort: 0 })

/** The library of one tab; another tab begins without filters. */
export function useMarket() {
  const state = reactive(useKept('filter', { type: 0, ...unfiltered() }).value)

  const query = () => {
    const { type, keyword, city, category_id, case_type, sort } = state
    // Cases belong to no city, and 0 is the whole country; goods and doctors are those of the app's own until another one is chosen
    return { type, keyword, category_id, case_type, sort, city_id: (type !== 0 && (city ?? currentCity()).code) || 0 }
  }
  const list = usePagedList((page) => marketIndex({ ...query(), page, limit: 20 }), {
    rowsOf: ({ data }) => data?.data?.filter((item) => isFinished(item, state.type)),
  })

  function change(changed: Partial<typeof state>) {
    Object.assign(state, changed)
    void list.restart()
  }

  return {
    state,
    list,
    sortChoices: computed(() => sorts[state.type] ?? [plain]),
    change,
    changeTab: (type: number) => change({ ...unfiltered(), type }),
    search: (keyword: string) => (keyword ? change({ keyword }) : msg('请输入关键字')),
  }
}
