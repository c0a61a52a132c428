import { getStorageSync, removeStorage, setStorage, type Stored } from '@/phone/storage'

/** What the form's own pages hand back to it. */
type Key = 'storeCate' | 'businessTime' | 'serveId' | 'payId'

export const handedOver = <Name extends Key>(key: Name) => getStorageSync(key) || undefined

// A phone that refuses to store keeps it as long as the app runs: that is long enough
export const handOver = <Name extends Key>(key: Name, value: Stored[Name]) => void setStorage(key, value).catch(() => {})

export function dropHandedOver() {
  for (const key of ['storeCate', 'businessTime', 'serveId', 'payId'] satisfies Key[]) void removeStorage(key)
}
