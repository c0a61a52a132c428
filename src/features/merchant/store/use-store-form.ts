import { getStoreAudit, getStoreInfo, setAddStore } from '@/api/store-settle-in'
import type { StoreFields } from '@/api/types/shop'
import { choosePlace } from '@/phone/location'
import { msg } from '@/runtime/feedback'
import { onHandedBack, usePage } from '@/runtime/page'
import { inAnyState } from '@/shared/changes/in-any-state'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useDraft } from '@/shared/forms/use-draft'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'
import { reviewStates } from '../listing/under-review'
import { fieldsOf, isSameStore, newStore, storeRules } from './store'

/** A change of the shop: the platform looks at it before customers see it. */
export function useStoreForm() {
  const page = usePage()
  const store = useRecord(() => getStoreInfo())
  const stored = () => (store.data ? fieldsOf(store.data) : newStore())
  /** The hours page begins with `timer`. */
  const draft = useDraft(
    () => {
      const { business_star, business_end } = stored()
      return { ...stored(), timer: business_star && `${business_star}-${business_end}` }
    },
    [],
    [
      ['cate', 'cate_id'],
      ['address', 'lat', 'lng'],
      ['timer', 'busStr', 'business_days', 'business_star', 'business_end'],
      ['facilities', 'facilitieNames'],
    ],
  )
  onHandedBack('storePart', (part) => Object.assign(draft, part))

  const open = {
    category: () => page.push('/pagesC/store-information/store-category'),
    hours: () => page.push('/pagesC/store-information/business-time', { business_days: draft.business_days, timer: draft.timer }),
    services: () => page.push('/pagesC/store-information/specail-serve', { facilities: draft.facilities, consumes: draft.consumes }),
    async map() {
      // Without a place of its own the shop is looked for around the phone
      const place = await choosePlace(draft.lat && draft.lng ? { latitude: Number(draft.lat), longitude: Number(draft.lng) } : undefined)
      if (place) Object.assign(draft, { address: place.address, lat: place.latitude, lng: place.longitude })
    },
  }

  const { faults, isSound } = useFaults<StoreFields>(draft, storeRules, { all: true })
  const isChanged = () => !isSameStore(draft, stored())

  let isSent = false
  function sent() {
    const { timer, ...fields } = draft
    const id = store.data?.id ?? ''
    return { ...fields, store_id: id, table_id: id }
  }
  const { run: send } = useChange({
    rule: 'adds',
    mask: '正在提交',
    list: ({ store_id }: ReturnType<typeof sent>) => inAnyState(reviewStates, (status) => getStoreAudit({ store_id, status, page: 1, limit: 20 })),
    isIt: ({ content }, fields) => (['name', 'mobile', 'address'] as const).every((field) => content?.[field] === fields[field].trim()),
    send: (fields) => setAddStore(fields),
    async done(_, { store_id }) {
      isSent = true
      msg('提交成功，待审核', 1000)
      await wait(1500)
      page.redirect('/pagesC/store-information/modify-record', { store_id })
    },
  })
  function submit() {
    if (!isChanged()) return msg('您还未修改内容')
    if (isSound()) return send(sent())
  }
  useLeaveQuestion(() => !isSent && isChanged())

  return { draft, store, faults, open, submit }
}
