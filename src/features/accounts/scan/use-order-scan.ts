import { ref, shallowRef } from 'vue'
import type { Reply } from '@/api/request'
import { scanCode } from '@/phone/scanner'
import { msg, withLoading } from '@/runtime/feedback'
import { noAnswer, noResult } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { useOnce } from '@/shared/changes/use-once'
import { readVoucher, type VerifyGoods, type VoucherKind } from './voucher'

const toRead = 3000

interface Scanned {
  text: string
  kind: VoucherKind
  verifyGoods: VerifyGoods
}

/** The server words why a voucher can't be redeemed. */
const isUsed = (found: VerifyGoods | string) => typeof found === 'string' && /已(核销|使用|验证)/.test(found)

/** Scans what a customer shows, and redeems it once the person at the counter has compared it. */
export function useOrderScan() {
  const voucher = shallowRef<Scanned>()
  const orderVerifyFlag = ref(false)

  const { run: scan } = useOnce(async () => {
    const text = await scanCode().catch(() => '')
    if (!text) return
    const { kind, key } = readVoucher(text)
    const verifyGoods = await withLoading(() => kind.find(key)).catch(() => noAnswer)
    // It was redeemed here, and only the answer got lost: the customer must not be sent away
    if (isUsed(verifyGoods) && isInDoubt(text)) return void redeem(text)
    if (typeof verifyGoods === 'string') return msg(verifyGoods, toRead)
    voucher.value = { text, kind, verifyGoods }
    orderVerifyFlag.value = true
  })

  const {
    run: redeem,
    busy,
    isInDoubt,
  } = useChange<[text: string], Reply>({
    rule: 'asks',
    about: (text) => ['voucher', text],
    send: () => voucher.value!.kind.redeem(voucher.value!.verifyGoods),
    async isDone(text) {
      const { kind, key } = readVoucher(text)
      return isUsed(await kind.find(key))
    },
    done: ({ words }) => tell(words || '验证成功'),
    failed: ({ words }) => tell(words === noResult ? '没有收到结果，请重新扫码确认' : words),
  })
  function tell(words: string) {
    orderVerifyFlag.value = false
    msg(words, toRead)
  }
  const confirmVerify = () => voucher.value && redeem(voucher.value.text)

  return { voucher, orderVerifyFlag, busy, scanCode: scan, confirmVerify }
}
