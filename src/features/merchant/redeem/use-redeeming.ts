import { ref, shallowRef } from 'vue'
import { getordercode, orderListData, verifyOrderCode } from '@/api/merchant'
import type { RedeemableShopOrder, RedeemedShopOrder } from '@/api/types/merchant'
import type { Id } from '@/api/types/common'
import { alert, msg, withLoading } from '@/runtime/feedback'
import { answerOf, isAccepted, noAnswer } from '@/shared/changes/answer'
import { useOnce } from '@/shared/changes/use-once'

export const codeLength = 12

/** Looks up the order behind a customer's code, and redeems it once somebody has compared the two. `onDone` runs when that has been read. */
export function useRedeeming(storeId: Id | undefined, onDone: () => void) {
  /** A text: codes may begin with zeros. */
  const code = ref('')
  const order = shallowRef<RedeemableShopOrder>()
  const isAsking = ref(false)
  /** Nobody knows yet whether this one was redeemed. */
  let unsure = ''

  async function succeed() {
    await alert({ text: '验证成功' })
    onDone()
  }

  const { run: lookUp } = useOnce(async () => {
    if (code.value.length < codeLength) return
    const reply = await withLoading(() => answerOf(getordercode({ code: code.value, store_id: storeId })), '正在查询')
    if (!reply) return
    if (isAccepted(reply) && reply.data) {
      order.value = reply.data
      isAsking.value = true
    } else if (unsure === code.value && (await stands(storeId, code.value))) await succeed()
    else await alert({ text: reply.message })
  })

  const { busy, run: redeem } = useOnce(async () => {
    const reply = await verifyOrderCode({ code: code.value, store_id: storeId }).then(
      ({ data }) => data,
      () => undefined,
    )
    // When only the answer got lost, the customer must not be told that the code is worth nothing
    const isRedeemed = reply ? isAccepted(reply) : await stands(storeId, code.value)
    isAsking.value = false
    unsure = reply ? '' : code.value
    if (!isRedeemed) return msg(reply?.message ?? noAnswer, 2000)
    await succeed()
  })

  return { code, order, isAsking, lookUp, busy, redeem }
}

/** Whether the code is among those that were redeemed last. */
async function stands(store_id: Id | undefined, code: string): Promise<boolean> {
  const reply = await orderListData<RedeemedShopOrder>({ page: 1, limit: 20, check_code: 1, store_id }).catch(() => undefined)
  return !!reply?.data.data?.data?.some((row) => row.code === code)
}
