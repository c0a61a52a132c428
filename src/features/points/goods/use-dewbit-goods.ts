import { computed, reactive, ref, shallowRef } from 'vue'
import { mallCheckgoods, mallDetail } from '@/api/dewbit-order'
import type { Id } from '@/api/types/common'
import { hideKeyboard } from '@/phone/keyboard'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import { answerOf, wordsOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'
import { notEnough, refusals, type Refusal } from './refusals'

/** One goods of the mall, and whether this person may have it. Both are asked anew whenever the page shows. */
export function useDewbitGoods(id: Id) {
  const page = usePage()
  const record = useRecord(() => mallDetail({ id }), { immediate: false })

  const noExchange = shallowRef<Refusal>()
  const noExchangeShow = ref(false)
  /** The check said so; the next reply to the page knows better. */
  const isShort = ref(false)

  onShow(async () => {
    noExchangeShow.value = false
    hideKeyboard()
    await record.load()
    if (record.state === 'ready') isShort.value = false
  })

  const state = computed(() => {
    const { zero_sku, btnStyle } = record.data ?? {}
    if (Number(zero_sku?.value ?? 1) === 0) return 'gone'
    return Number(btnStyle?.value) === 1 && !isShort.value ? 'open' : 'short'
  })

  const toExchange = oneAtATime(async () => {
    const goods = record.data
    if (!goods) return
    const reply = await withLoading(() => answerOf(mallCheckgoods({ id })))
    if (!reply || reply.code === 401) return
    const refusal = refusals[Number(reply.code)]
    if (refusal) {
      noExchange.value = refusal
      noExchangeShow.value = true
    } else if (Number(reply.code) === notEnough) {
      isShort.value = true
      msg('Dewbit不足，去赚Dewbit')
    } else if (reply.code === 0) {
      page.push('/pagesA/goods-detail/exchange-detail', { id, goods })
    } else msg(wordsOf(reply))
  })

  return reactive({ record, state, noExchange, noExchangeShow, toExchange })
}
