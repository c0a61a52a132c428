import { getStorageSync, removeStorage, setStorage } from '@/phone/storage'
import { onUnload } from '@/runtime/page'
import { useSession } from '@/store/session'

/** Where a list leaves the entry that the form on the next page is to correct. */
type Place = 'oneFollowInfo' | 'item'

/** An entry that the phone can't keep lasts as long as the app runs: enough for the next page. */
export const handOver = (place: Place, entry: object) => setStorage(place, { ...entry, owner: useSession().userInfo.id }).catch(() => console.warn('缓存失败'))

/** What this form is to correct; nothing for a new entry, or when it was somebody else's. It goes with its page. */
export function handedOver<Entry extends object>(place: Place): Entry | undefined {
  onUnload(() => void removeStorage(place))
  const entry = getStorageSync<Entry & { owner?: unknown }>(place)
  return entry && entry.owner === useSession().userInfo.id ? entry : undefined
}
