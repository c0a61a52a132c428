import type { Shop } from '@/api/types/shop'
import { getStorageSync, setStorage, type StorageKey } from '@/phone/storage'

/** What the shop's page leaves on the phone for the pages behind it. */
const handedOver = <Value>(key: StorageKey) => ({
  /** A full storage keeps it as long as the app runs. */
  keep: (value: Value) => setStorage(key, value).catch(() => {}),
  read: () => getStorageSync<Value>(key) || undefined,
})

export const shopInfos = handedOver<Shop>('shopInfos')
export const goodsCate = handedOver<NonNullable<Shop['serviceCate']>>('goodsCate')
