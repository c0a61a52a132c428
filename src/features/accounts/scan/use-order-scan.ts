import { ref, shallowRef } from 'vue'
import { scanCode } from '@/phone/scanner'
import { msg, withLoading } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useOnce } from '@/shared/changes/use-once'
import { readVoucher, type VerifyGoods, type VoucherKind } from './voucher'

const toRead = 3000

interface Scanned {
  kind: VoucherKind
  key: string
  verifyGoods: VerifyGoods
}

/** Scans what a customer shows, and redeems it once the person at the counter has compared it. */
export function useOrderScan() {
  const voucher = shallowRef<Scanned>()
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

  /** What the server says of a voucher that it finds no more. */
  let reason = ''
  const { run: redeem, busy } = useChange({
    rule: 'toggles',
    send: ({ kind, verifyGoods }: Scanned) => kind.redeem(verifyGoods),
    async isDone({ kind, key }) {
      const found = await kind.find(key)
      reason = typeof found === 'string' ? found : ''
      return !!reason
    },
    done: ({ words }) => tell(words || reason),
    failed: ({ words }) => tell(words),
  })
  function tell(words: string) {
    orderVerifyFlag.value = false
    msg(words, toRead)
  }
  const confirmVerify = () => voucher.value && redeem(voucher.value)

  return { voucher, orderVerifyFlag, busy, scanCode: scan, confirmVerify }
}
