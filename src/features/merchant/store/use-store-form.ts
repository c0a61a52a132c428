import { reactive, watch } from 'vue'
import { getStoreInfo, setAddStore } from '@/api/store-settle-in'
import type { StoreFields } from '@/api/types/shop'
import type { Id } from '@/api/types/common'
import { choosePlace } from '@/phone/location'
import { msg, withLoading } from '@/runtime/feedback'
import { onUnload, usePage } from '@/runtime/page'
import { outcomeOf } from '@/shared/changes/answer'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { onReturn } from '@/shared/loading/on-return'
import { useDraft } from '@/shared/forms/use-draft'
import { useOnce } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'
import { dropHandedOver, handedOver } from './handed-over'
import { hoursText } from './hours'
import { fieldsOf, isSameStore, newStore, storeRules } from './store'

/** A change of the shop: the platform looks at it before customers see it. */
export function useStoreForm() {
  const page = usePage()
  // After a reload, or from somebody else, the last form may have left something behind
  dropHandedOver()

  /** `loaded` is how the shop stood when the form opened; the hours page begins with `timer`. */
  const draft = useDraft(() => ({ ...newStore(), id: '' as Id, timer: '', loaded: undefined as StoreFields | undefined }))
  const store = useRecord(() => getStoreInfo(), { immediate: !draft.loaded })
  const options = useRecord(() => setAddStore({ prepare: 1 }))
  watch(
    () => store.data,
    (record) => {
      if (!record || draft.loaded) return
      const { id, business_star, business_end } = record
      Object.assign(draft, fieldsOf(record), { id, timer: business_star && `${business_star}-${business_end}`, loaded: fieldsOf(record) })
    },
  )

  /** The names of what was picked stand in the options: until they are there it waits in the phone. */
  function takeHandedOver() {
    if (!draft.loaded || !options.data) return
    const [category, hours, services, payments] = [handedOver('storeCate'), handedOver('businessTime'), handedOver('serveId'), handedOver('payId')]
    if (category) Object.assign(draft, { cate: category.name, cate_id: category.id })
    if (hours) {
      const { business_days, timer, startTime: business_star, endTime: business_end } = hours
      Object.assign(draft, { timer, business_days, business_star, business_end, busStr: hoursText(options.data.business_days ?? [], hours) })
    }
    if (services) {
      const chosen = options.data.facilities?.filter(({ value }) => services.includes(value)) ?? []
      Object.assign(draft, { facilities: services, facilitieNames: chosen.map(({ name }) => name).join() })
    }
    if (payments) draft.consumes = payments
  }
  watch(() => [options.data, draft.loaded], takeHandedOver)
  onReturn(() => {
    takeHandedOver()
    void options.load()
  })
  onUnload(dropHandedOver)

  const asChoices = (codes: readonly Id[]) => JSON.stringify(codes.map((value) => ({ value })))
  const open = {
    category: () => page.push('store-category'),
    hours: () => page.push('business-time', { days: JSON.stringify(draft.business_days), hours: JSON.stringify(draft.timer) }),
    services: () => page.push('specail-serve', { facilities: asChoices(draft.facilities), consumes: asChoices(draft.consumes) }),
    async map() {
      // Without a place of its own the shop is looked for around the phone
      const place = await choosePlace(draft.lat && draft.lng ? { latitude: Number(draft.lat), longitude: Number(draft.lng) } : undefined)
      if (place) Object.assign(draft, { address: place.address, lat: place.latitude, lng: place.longitude })
    },
  }

  const { faults, isSound } = useFaults<StoreFields>(draft, storeRules, { all: true })
  const isChanged = () => !!draft.loaded && !isSameStore(draft, draft.loaded)

  const sending = reactive({ logo: false, front: false })
  let isSent = false
  const isWaiting = async () => !!(await getStoreInfo()).data.data?.approves
  const { run: submit } = useOnce(async () => {
    if (sending.logo || sending.front) return msg('图片还没有上传完成')
    if (!isChanged()) return msg('您还未修改内容')
    if (!isSound()) return
    const { id, timer, loaded, ...fields } = draft
    const { done, words } = await withLoading(() => outcomeOf(setAddStore({ ...fields, store_id: id, table_id: id }), isWaiting), '正在提交')
    if (!done) return msg(words)
    isSent = true
    dropHandedOver()
    msg('提交成功，待审核', 1000)
    await wait(1500)
    page.redirect('/pagesC/store-information/modify-record', { store_id: id })
  })
  useLeaveQuestion(() => !isSent && isChanged())

  return { draft, store, faults, sending, open, submit }
}
