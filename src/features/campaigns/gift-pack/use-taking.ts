import { ref } from 'vue'
import { giftpackageGetall } from '@/api/gift-pack'
import type { Id } from '@/api/types/common'
import type { Coupon } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import { switchTab } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/changes/answer'
import { useOnce } from '@/shared/changes/use-once'
import type { LoadedRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'

/** Takes everything in the pack, once, and goes home: after a login there is no page to go back to. */
export function useTaking(id: Id | undefined, pack: Pick<LoadedRecord<{ coupons?: Coupon[] }>, 'data' | 'load'>) {
  const { shown } = usePage()
  const isTaken = ref(false)

  /** The answer may have got lost on its way back. */
  async function isDoneAllTheSame() {
    await pack.load()
    const coupons = pack.data?.coupons
    return !!coupons?.length && coupons.every(({ get_status }) => get_status === 0)
  }

  const { busy, run: toGet } = useOnce(async () => {
    const reply = await giftpackageGetall({ source: 'app', id }).then(
      ({ data }) => data,
      () => undefined,
    )
    isTaken.value = reply ? reply.code === 0 : await isDoneAllTheSame()
    msg(isTaken.value ? '领取成功' : reply ? reply.message : noAnswer, 2000)
    if (isTaken.value) void goHome()
  })

  async function goHome() {
    await wait(2000)
    if (shown.value) switchTab('/pages/index/index')
  }

  return { toGet, busy, isTaken }
}
