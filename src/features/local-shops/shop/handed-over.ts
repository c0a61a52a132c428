import { getStorageSync, setStorage, type StorageKey, type Stored } from '@/phone/storage'

/** What the shop's page leaves on the phone for the pages behind it. */
const handedOver = <Key extends StorageKey>(key: Key) => ({
  /** A full storage keeps it as long as the app runs. */
  keep: (value: Stored[Key]) => setStorage(key, value).catch(() => {}),
  read: () => getStorageSync(key) || undefined,
})

export const shopInfos = handedOver('shopInfos')
export const goodsCate = handedOver('goodsCate')
