import { computed } from 'vue'
import { giftpackageGetall } from '@/api/gift-pack'
import type { Id } from '@/api/types/common'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { switchTab } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import type { LoadedRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'

/** Takes everything in the pack, once, and goes home: after a login there is no page to go back to. */
export function useTaking(id: Id | undefined, pack: Pick<LoadedRecord<{ coupons?: Coupon[] }>, 'data' | 'state' | 'load'>) {
  const { shown } = usePage()
  const isTaken = computed(() => !!pack.data?.coupons?.length && pack.data.coupons.every(({ get_status }) => get_status === 0))

  const { busy, run: toGet } = useChange({
    rule: 'asks',
    send: () => giftpackageGetall({ source: 'app', id }),
    async isDone() {
      await pack.load()
      return pack.state === 'ready' && isTaken.value
    },
    async done() {
      msg('领取成功', 2000)
      void pack.load()
      await wait(2000)
      if (shown.value) switchTab('/pages/index/index')
    },
    failed({ words }) {
      msg(words, 2000)
      // It may have been taken on another phone
      void pack.load()
    },
  })

  return { toGet, busy, isTaken }
}
