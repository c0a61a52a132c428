import { ref, shallowRef } from 'vue'
import { scanCode } from '@/phone/scanner'
import { msg, withLoading } from '@/runtime/feedback'
import { noAnswer } from '@/shared/answer'
import { useOnce } from '@/shared/use-once'
import { readVoucher, type VerifyGoods, type VoucherKind } from './voucher'

const toRead = 3000

/** Scans what a customer shows, and redeems it once the person at the counter has compared it. */
export function useOrderScan() {
  const voucher = shallowRef<{ kind: VoucherKind; verifyGoods: VerifyGoods }>()
  const orderVerifyFlag = ref(false)

  const { run: scan } = useOnce(async () => {
    const text = await scanCode().catch(() => '')
    if (!text) return
    const { kind, key } = readVoucher(text)
    const verifyGoods = await withLoading(() => kind.find(key)).catch(() => noAnswer)
    if (typeof verifyGoods === 'string') return msg(verifyGoods, toRead)
    voucher.value = { kind, verifyGoods }
    orderVerifyFlag.value = true
  })

  const { run: confirmVerify, busy } = useOnce(async () => {
    if (!voucher.value) return
    const { kind, verifyGoods } = voucher.value
    const message = await kind.redeem(verifyGoods).then(
      ({ data }) => data.message,
      () => noAnswer,
    )
    orderVerifyFlag.value = false
    msg(message, toRead)
  })

  return { voucher, orderVerifyFlag, busy, scanCode: scan, confirmVerify }
}
