import { computed, ref, watch } from 'vue'
import type { Id } from '@/api/types/common'
import { getCouponList } from '@/api/user-centre'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

/** The member's coupons under the server's tabs: by the kind of place that takes them, or by their state. */
export function useOwnCoupons(by: 'platform' | 'use_status') {
  const setup = useRecord(() => getCouponList({ prepare: 1 }))
  const tabList = computed(() => setup.data?.[by] ?? [])
  const tab = ref<Id>()
  const list = usePagedList((page) => getCouponList({ limit: 10, page, ...(by === 'platform' ? { platform: tab.value } : { use_status: tab.value }) }), {
    immediate: false,
  })

  function changeTab(value: Id) {
    if (value === tab.value) return
    tab.value = value
    void list.restart()
  }
  watch(tabList, ([first]) => tab.value === undefined && first && changeTab(first.value))

  return { setup, tabList, tab, list, changeTab }
}
