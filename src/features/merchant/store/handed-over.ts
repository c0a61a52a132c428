import type { Id, Named } from '@/api/types/common'
import { getStorageSync, removeStorage, setStorage, type StorageKey } from '@/phone/storage'
import type { OpeningHours } from './hours'

/** What the form's own pages hand back to it. */
interface HandedOver {
  storeCate: Named
  businessTime: OpeningHours
  /** Codes of the special services, and of the ways to pay. */
  serveId: Id[]
  payId: Id[]
}
type Key = keyof HandedOver & StorageKey

export const handedOver = <Name extends Key>(key: Name) => getStorageSync<HandedOver[Name]>(key) || undefined

// A phone that refuses to store keeps it as long as the app runs: that is long enough
export const handOver = <Name extends Key>(key: Name, value: HandedOver[Name]) => void setStorage(key, value).catch(() => {})

export function dropHandedOver() {
  for (const key of ['storeCate', 'businessTime', 'serveId', 'payId'] satisfies Key[]) void removeStorage(key)
}
