import { ref, shallowRef } from 'vue'
import { scanCode } from '@/phone/scanner'
import { msg, withLoading } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { useOnce } from '@/shared/changes/use-once'
import { readVoucher, type VerifyGoods, type VoucherKind } from './voucher'

const toRead = 3000

/** Scans what a customer shows, and redeems it once the person at the counter has compared it. */
export function useOrderScan() {
  const voucher = shallowRef<{ kind: VoucherKind; key: string; verifyGoods: VerifyGoods }>()
  const orderVerifyFlag = ref(false)

  const { run: scan } = useOnce(async () => {
    const text = await scanCode().catch(() => '')
    if (!text) return
    const { kind, key } = readVoucher(text)
    const verifyGoods = await withLoading(() => kind.find(key)).catch(() => noAnswer)
    if (typeof verifyGoods === 'string') return msg(verifyGoods, toRead)
    voucher.value = { kind, key, verifyGoods }
    orderVerifyFlag.value = true
  })

  const { run: confirmVerify, busy } = useOnce(async () => {
    if (!voucher.value) return
    const { kind, key, verifyGoods } = voucher.value
    const message = await kind.redeem(verifyGoods).then(
      ({ data }) => data.message,
      // The voucher may have been redeemed all the same: then the server says why it can't be found any more
      () =>
        kind.find(key).then(
          (found) => (typeof found === 'string' ? found : noAnswer),
          () => noAnswer,
        ),
    )
    orderVerifyFlag.value = false
    msg(message, toRead)
  })

  return { voucher, orderVerifyFlag, busy, scanCode: scan, confirmVerify }
}
