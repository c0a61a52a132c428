import { computed, ref } from 'vue'
import { seckillListGoods, seckillTimes } from '@/api/group-buy'
import { useRenewal } from '@/shared/campaign/use-campaign'
import { usePagedList } from '@/shared/loading/use-paged-list'
import { useRecord } from '@/shared/loading/use-record'

/** The sale that runs and the one after it, each with its goods and the time until it changes. */
export const flashTabs = [
  { type: 0, name: '今日热抢', label: '距本场结束还有' },
  { type: 1, name: '预告', label: '距本场开始还有' },
] as const

export function useFlashSale() {
  const tab = ref<0 | 1>(0)
  const slots = useRecord(seckillTimes)
  const list = usePagedList((page) => seckillListGoods({ page, limit: 10, is_next: tab.value }))

  /** By the phone's clock, so that either tab can be counted from the same answer. */
  const changes = computed(() => {
    const now = Date.now()
    const at = (seconds?: number) => (seconds === undefined ? undefined : now + Number(seconds) * 1000)
    return [at(slots.data?.current?.end_time), at(slots.data?.next?.start_time)]
  })
  const change = computed(() => changes.value[tab.value])

  /** Also for the tab that shows: whoever taps it wants to see what is new. */
  async function changeNavs(to: 0 | 1) {
    tab.value = to
    await Promise.all([slots.load(), list.restart()])
  }

  return {
    tab,
    slots,
    list,
    /** When the countdown ends. */
    change,
    left: () => Math.round(((change.value ?? 0) - Date.now()) / 1000),
    changeNavs,
    renew: useRenewal(async () => {
      await slots.load()
      if (slots.state !== 'failed') await list.refresh()
    }),
  }
}
