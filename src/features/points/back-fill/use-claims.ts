import { computed, ref } from 'vue'
import { replenishCount, replenishIndex } from '@/api/dewbit-backfill'
import { onShow } from '@/runtime/page'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'
import { told } from '@/shared/cards/told'

/** The states of a claim, as the server numbers them, in the order of the tabs. */
const navList = [
  { type: 0, name: '处理中', count: 'processing' },
  { type: -1, name: '未成功', count: 'not_through' },
  { type: 1, name: '已完成', count: 'complete' },
] as const

export const claimStates = navList.map(({ type }) => type)

type State = (typeof navList)[number]['type']

/** A member's claims by their state. Whoever comes back, perhaps after a new claim, finds the first tab. */
export function useClaims() {
  const status = ref<State>(navList[0].type)
  /** The claims of the chosen tab. */
  const shopData = usePagedList((page) => replenishIndex({ page, limit: 10, status: status.value }), { immediate: false })

  const counts = useRecord(() => replenishCount().then((reply) => ({ ...reply, data: { data: reply.data } })), { immediate: false, once: true })
  /** A count that is not known is left out. */
  const tabs = computed(() =>
    navList.map(({ type, name, count }) => {
      return { type, name: name + told`(${counts.data?.[count]})` }
    }),
  )

  function changeNav(type: State) {
    if (type === status.value) return
    status.value = type
    // A claim may have moved on meanwhile
    void counts.load()
    void shopData.restart()
  }

  onShow(() => {
    if (status.value !== navList[0].type) return changeNav(navList[0].type)
    void counts.load()
    void shopData.refresh()
  })

  return { status, tabs, shopData, changeNav }
}
