import { computed, ref, shallowRef } from 'vue'
import { replenishCount, replenishIndex } from '@/api/dewbit-backfill'
import { onShow } from '@/runtime/page'
import { usePagedList } from '@/shared/use-paged-list'

/** The states of a claim, as the server numbers them, in the order of the tabs. */
const navList = [
  { type: 0, name: '处理中', count: 'processing' },
  { type: -1, name: '未成功', count: 'not_through' },
  { type: 1, name: '已完成', count: 'complete' },
] as const

type State = (typeof navList)[number]['type']

/** A member's claims by their state. Whoever comes back, perhaps after a new claim, finds the first tab. */
export function useClaims() {
  const status = ref<State>(navList[0].type)
  const list = usePagedList((page) => replenishIndex({ page, limit: 10, status: status.value }), { immediate: false })

  const counts = shallowRef<Awaited<ReturnType<typeof replenishCount>>['data']>()
  const tabs = computed(() => navList.map(({ type, name, count }) => ({ type, name: `${name}(${counts.value?.[count] ?? 0})` })))
  const count = () =>
    replenishCount().then(
      ({ data }) => (counts.value = data),
      () => {},
    )

  function changeNav(type: State) {
    if (type === status.value) return
    status.value = type
    void list.restart()
  }

  onShow(() => {
    void count()
    if (status.value === navList[0].type) void list.refresh()
    else changeNav(navList[0].type)
  })

  return { status, tabs, list, changeNav }
}
