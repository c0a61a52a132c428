import { ref, shallowRef } from 'vue'
import { getordercode, orderListData, verifyOrderCode } from '@/api/merchant'
import type { RedeemableShopOrder } from '@/api/types/merchant'
import type { Id } from '@/api/types/common'
import { alert, msg, withLoading } from '@/runtime/feedback'
import { answerOf, isAccepted, isSessionLost, wordsOf } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useOnce } from '@/shared/changes/use-once'

export const codeLength = 12

/** Looks up the order behind a customer's code, and redeems it once somebody has compared the two. `onDone` runs when that has been read. */
export function useRedeeming(storeId: Id | undefined, onDone: () => void) {
  /** A text: codes may begin with zeros. */
  const code = ref('')
  const order = shallowRef<RedeemableShopOrder>()
  const isAsking = ref(false)

  async function succeed() {
    await alert({ text: '验证成功' })
    onDone()
  }

  const { run: lookUp } = useOnce(async () => {
    if (code.value.length < codeLength) return
    const reply = await withLoading(() => answerOf(getordercode({ code: code.value, store_id: storeId })), '正在查询')
    // The login that begins then needs no words
    if (!reply || isSessionLost(reply)) return
    if (isAccepted(reply) && reply.data) {
      order.value = reply.data
      isAsking.value = true
    }
    // The customer must not be told that the code is worth nothing when only the answer got lost
    else if (isInDoubt(code.value)) await run(code.value)
    else await alert({ text: isAccepted(reply) ? '没有找到这个预约码的订单' : wordsOf(reply) })
  })

  const { busy, run, isInDoubt } = useChange({
    rule: 'asks',
    about: (shown: string) => ['shop code', storeId, shown],
    send: (shown) => verifyOrderCode({ code: shown, store_id: storeId }),
    isDone: (shown) => isRedeemed(storeId, shown),
    async done() {
      isAsking.value = false
      await succeed()
    },
    failed({ words }) {
      isAsking.value = false
      msg(words, 2000)
    },
  })

  return { code, order, isAsking, lookUp, busy, redeem: () => run(code.value) }
}

/** Whether the code is among those that were redeemed last. */
async function isRedeemed(store_id: Id | undefined, code: string): Promise<boolean> {
  const { data: reply } = await orderListData({ page: 1, limit: 20, check_code: 1, store_id })
  return !!reply.data?.data?.some((row) => row.code === code)
}
