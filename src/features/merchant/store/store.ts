import type { Id } from '@/api/types/common'
import type { Store, StoreFields } from '@/api/types/shop'
import type { Rule } from '@/shared/forms/use-faults'

export const newStore = (): StoreFields => ({
  name: '',
  logo: '',
  image_url: '',
  cate: '',
  cate_id: '',
  mobile: '',
  address: '',
  lat: '',
  lng: '',
  province: '',
  city: '',
  area: '',
  busStr: '',
  business_days: [],
  business_star: '',
  business_end: '',
  facilitieNames: '',
  facilities: [],
  consumes: [],
})

export const fieldsOf = (store: Store): StoreFields => ({
  name: store.name,
  logo: store.logo,
  image_url: [store.image_url].flat()[0] ?? '',
  cate: store.cate?.name ?? '',
  cate_id: store.cate?.id ?? '',
  mobile: store.mobile?.[0] ?? '',
  address: store.address,
  lat: store.lat,
  lng: store.lng,
  province: store.province,
  city: store.city,
  area: store.area,
  busStr: store.busStr,
  business_days: store.business_days.values ?? [],
  business_star: store.business_star,
  business_end: store.business_end,
  facilitieNames: store.facilities.name,
  facilities: store.facilities.values ?? [],
  consumes: (store.consumes && store.consumes.values) || [],
})

const compared = ['name', 'logo', 'image_url', 'cate', 'mobile', 'address', 'busStr', 'facilitieNames'] as const
const asSet = (codes: readonly Id[]) => codes.map(String).sort().join()

/** Whether there is nothing to send. The order in which ways to pay were ticked says nothing. */
export const isSameStore = (one: StoreFields, other: StoreFields) =>
  compared.every((field) => one[field] === other[field]) && asSet(one.consumes) === asSet(other.consumes)

export const storeRules: readonly Rule<StoreFields>[] = [
  ['image_url', '店铺主图不能为空'],
  ['name', '商品名称未填写'],
  ['logo', '店铺头像未填写'],
  ['cate', '店铺品类未填写'],
  ['mobile', '店铺电话未填写'],
  ['address', '店铺地址未填写'],
  ['busStr', '营业时间未填写'],
  ['facilitieNames', '特色服务未填写'],
]
