import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import { getStorageSync, setStorage } from '@/phone/storage'

/** What a shop calls all who work there, as its owner chose it on this phone. */
export interface ShopTitle {
  id: Id
  name: string
  /** Earlier versions of the app did not keep it. */
  store_id?: Id
}

/** Owners of other shops may use the same phone: theirs is not shown. */
export function shopTitle(storeId: Id = ''): ShopTitle | undefined {
  const kept = getStorageSync('technicianCate')
  return kept && isSameId(kept.store_id ?? storeId, storeId) ? kept : undefined
}

export const keepShopTitle = (title: ShopTitle) => void setStorage('technicianCate', title).catch(() => {})
