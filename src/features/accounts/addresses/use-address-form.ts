import { reactive, ref } from 'vue'
import { addAddress } from '@/api/address'
import { msg, withLoading } from '@/runtime/feedback'
import { onUnload, topPage, usePage } from '@/runtime/page'
import { answerOf } from '@/shared/login/answer'
import type { ChosenRegion } from '@/shared/pickers/RegionPicker.vue'
import { useOnce } from '@/shared/use-once'
import { useLeaveLater } from '../sign-in/use-leave-later'
import { faultIn, newAddress, readAddress } from './address'

export function useAddressForm() {
  const { query } = usePage()
  const draft = reactive(query.type === '1' ? readAddress(query.item) : newAddress())
  const saved = ref(false)

  function setRegion({ names, codes }: ChosenRegion) {
    const [province_code = '', city_code = '', district_code = ''] = codes
    Object.assign(draft, { region: names.join('/'), province_code, city_code, district_code })
  }

  const leaveLater = useLeaveLater()
  const { run: save } = useOnce(async () => {
    if (saved.value) return
    const fault = faultIn(draft)
    if (fault) return msg(fault)
    const answer = await withLoading(() => answerOf(addAddress({ ...draft })), '保存中')
    msg(answer?.message)
    if (answer?.code !== 0) return
    saved.value = true
    leaveLater(2000)
  })
  // The page that is on top now shows the addresses
  onUnload(() => {
    if (saved.value) topPage<{ getList: () => void }>()?.getList?.()
  })

  return { draft, saved, setRegion, save }
}
