import { computed, reactive, ref } from 'vue'
import { mallSetorder } from '@/api/dewbit-order'
import { getRecordListData } from '@/api/points-mall'
import type { Id } from '@/api/types/common'
import { hideKeyboard } from '@/phone/keyboard'
import { deviceInfo } from '@/phone/device'
import { networkType } from '@/phone/network'
import { getStorageSync } from '@/phone/storage'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import type { QueryValues } from '@/runtime/query'
import { noAnswer } from '@/shared/changes/answer'
import { isMobile } from '@/shared/login/phone-number'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { useDraft } from '@/shared/forms/use-draft'
import { oneAtATime } from '@/shared/changes/use-once'

/** Where the goods that was chosen on the page before is to be sent, and the exchange itself. */
export function useExchange() {
  const page = usePage()
  const goods_detail = getStorageSync('distributeGoodsDetail') || undefined
  const draft = useDraft(() => ({ user_name: '', user_phone: '', userAddress: '', province_id: '', city_id: '', detailAddress: '' }))

  const exchangeBtn = computed(() => !!goods_detail && [draft.user_name, draft.user_phone, draft.userAddress, draft.detailAddress].every((text) => text.trim()))
  const exchangeShow = ref(false)
  const exchangeSuccessShow = ref(false)
  /** An exchange was sent and nobody knows whether it arrived. */
  const isLost = ref(false)
  const asksAboutLost = ref(false)
  let order_id: Id = ''

  const recordsNow = () =>
    getRecordListData({ page: 1, limit: 20 }).then(
      ({ data }) => data.data?.data,
      () => undefined,
    )
  const before = recordsNow()
  /** The exchange behind an answer that got lost: the one that was not there when this form opened. */
  async function findLost() {
    const [known, now] = await Promise.all([before, recordsNow()])
    return known && now?.find(({ id, detail }) => detail?.goods_name === goods_detail?.name && !known.some((former) => former.id === id))
  }

  // What was exchanged while another page covered this one still has to be told
  onShow(() => {
    exchangeShow.value = false
  })

  function setRegion({ names, codes }: ChosenRegion) {
    const [province_id = '', city_id = ''] = codes
    Object.assign(draft, { userAddress: names.join(' '), province_id, city_id })
  }

  function toExchange() {
    hideKeyboard()
    if (!exchangeBtn.value) return
    if (!isMobile(draft.user_phone)) return msg('手机号格式有误')
    if (isLost.value) asksAboutLost.value = true
    else exchangeShow.value = true
  }

  const send = oneAtATime(async () => {
    exchangeShow.value = asksAboutLost.value = false
    if ((await networkType()) === 'none') return msg(noAnswer)
    const { user_name, user_phone, province_id, city_id, detailAddress } = draft
    const source = deviceInfo().platform === 'ios' ? 4 : 3
    const order = { goods_id: goods_detail?.id, user_name, user_phone, province_id, city_id, detailAddress, source }
    const reply = await withLoading(async () => {
      const answer = await mallSetorder(order).catch(() => undefined)
      if (answer) return answer.data
      const found = await findLost()
      return found && { code: 0, message: '', data: found }
    }, '正在兑换')
    isLost.value = asksAboutLost.value = !reply
    if (!reply) return
    if (reply.code !== 0 || !reply.data) return msg(reply.message || noAnswer)
    order_id = reply.data.id
    exchangeSuccessShow.value = true
  })

  const goOn = (path: string, values: QueryValues) => {
    exchangeSuccessShow.value = false
    page.push(path, values)
  }
  const toMall = () => goOn('/pagesA/shopping/index', { flag: 1 })
  const toOrder = () => goOn('/pagesA/shopping/record-detail', { id: order_id, flag: 1 })
  const toRecords = () => page.redirect('/pagesA/shopping/record-notes')

  return reactive({
    goods_detail,
    draft,
    exchangeBtn,
    exchangeShow,
    exchangeSuccessShow,
    asksAboutLost,
    setRegion,
    toExchange,
    send,
    toMall,
    toOrder,
    toRecords,
  })
}
