import { computed, reactive, ref } from 'vue'
import { mallDetail, mallSetorder } from '@/api/dewbit-order'
import { getRecordListData } from '@/api/points-mall'
import type { Id } from '@/api/types/common'
import { hideKeyboard } from '@/phone/keyboard'
import { deviceInfo } from '@/phone/device'
import { msg } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import type { Address } from '@/runtime/pages'
import { noResult, tellNoResult } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { isMobile } from '@/shared/login/phone-number'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { useDraft } from '@/shared/forms/use-draft'
import { useHandedRecord } from '@/shared/loading/use-handed-record'

/** Where the goods that was chosen on the page before is to be sent, and the exchange itself. */
export function useExchange() {
  const page = usePage('/pagesA/goods-detail/exchange-detail')
  const { id = '' } = page.query
  const record = useHandedRecord(
    () => page.handed.goods,
    () => mallDetail({ id }),
  )
  const draft = useDraft(() => ({ user_name: '', user_phone: '', userAddress: '', province_id: '', city_id: '', detailAddress: '' }))

  const exchangeBtn = computed(() => !!record.data && [draft.user_name, draft.user_phone, draft.userAddress, draft.detailAddress].every((text) => text.trim()))
  const exchangeShow = ref(false)
  const exchangeSuccessShow = ref(false)
  let order_id: Id = ''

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
    exchangeShow.value = true
  }

  const { run } = useChange({
    rule: 'adds',
    mask: '正在兑换',
    // Without values: with another address it would be paid a second time
    send() {
      const { user_name, user_phone, province_id, city_id, detailAddress } = draft
      const source = deviceInfo().platform === 'ios' ? 4 : 3
      return mallSetorder({ goods_id: record.data?.id, user_name, user_phone, province_id, city_id, detailAddress, source })
    },
    list: () => getRecordListData({ page: 1, limit: 20 }),
    isIt: ({ detail }) => detail.goods_name === record.data?.name,
    done({ reply, row }) {
      order_id = reply?.data?.id ?? row?.id ?? ''
      exchangeSuccessShow.value = true
    },
    failed: ({ words }) => (words === noResult ? tellNoResult(() => page.push('/pagesA/shopping/record-notes')) : msg(words)),
  })

  function send() {
    exchangeShow.value = false
    return run()
  }

  const goOn = (...address: Address) => {
    exchangeSuccessShow.value = false
    page.push(...address)
  }
  const toMall = () => goOn('/pagesA/shopping/index', { flag: 1 })
  const toOrder = () => goOn('/pagesA/shopping/record-detail', { id: order_id, flag: 1 })

  return reactive({
    record,
    draft,
    exchangeBtn,
    exchangeShow,
    exchangeSuccessShow,
    setRegion,
    toExchange,
    send,
    toMall,
    toOrder,
  })
}
