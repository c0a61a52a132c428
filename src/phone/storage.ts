/** What the app's editors keep, for each member apart. */
export type DraftName = 'createAddImg' | 'createArticleInfo' | 'createDairy'

/** Every key of the app's storage. Those of one module alone stand here too, so that no two ever take the same. */
export type StorageKey =
  | '_token'
  | 'askProjectList'
  | 'businessTime'
  | 'cate_data'
  | 'commentOrderIndex'
  | 'couponId'
  | 'currentLocation'
  | 'dairyOneInfo'
  | 'distributeGoodsDetail'
  | 'footprint'
  | 'goodsCate'
  | 'goodsList'
  | 'groupGoods'
  | 'intoType'
  | 'inviteExplainData'
  | 'item'
  | 'joinHpInfos'
  | 'launchFlag'
  | 'noticeInformItem'
  | 'OldKeys'
  | 'oneFollowInfo'
  | 'otherInfos'
  | 'p'
  | 'payId'
  | 'projectData'
  | 'questionData'
  | 'rich_content'
  | 'serveId'
  | 'setVidewStatus'
  | 'shopInfos'
  | 'storeCate'
  | 'tabIndex'
  | 'technicianCate'
  | 'uniqueValue'
  | 'userInfo'
  | 'versionData'
  | 'wifiAutoStatus'
  | `${DraftName}.${number | string}`
  | `phone.${string}`
  | `simulated.${string}`

/** What the phone refused to keep, because its storage is full or blocked: it lasts as long as the app runs. */
const unkept = new Map<StorageKey, string>()

function stored(key: StorageKey): string | null {
  try {
    return unkept.get(key) ?? localStorage.getItem(key)
  } catch {
    return null
  }
}

/** Gives an empty text for a key that holds nothing. */
export function getStorageSync<Value = unknown>(key: StorageKey): Value | '' {
  const text = stored(key)
  if (text === null) return ''
  try {
    return JSON.parse(text) as Value
  } catch {
    return ''
  }
}

export async function getStorage<Value = unknown>(key: StorageKey): Promise<Value | ''> {
  return getStorageSync<Value>(key)
}

/** Rejects when the phone refuses to keep the value. Until the app ends it can be read all the same. */
export async function setStorage(key: StorageKey, value: unknown): Promise<void> {
  const text = JSON.stringify(value)
  try {
    localStorage.setItem(key, text)
    unkept.delete(key)
  } catch (reason) {
    // The former value must not come back with the next start: it may be somebody else's
    remove(key)
    unkept.set(key, text)
    throw reason
  }
}

function remove(key: StorageKey) {
  unkept.delete(key)
  try {
    localStorage.removeItem(key)
  } catch {
    // A blocked storage holds nothing
  }
}

export async function removeStorage(key: StorageKey): Promise<void> {
  remove(key)
}

/** In a browser the app may stand in several windows, which share the storage. Hears of a key that another one changed; of none when it emptied everything. */
export function onStoredElsewhere(listener: (key: StorageKey | null) => void) {
  window.addEventListener('storage', ({ key }) => listener(key as StorageKey | null))
}

export async function clearStorage(): Promise<void> {
  unkept.clear()
  try {
    localStorage.clear()
  } catch {
    // A blocked storage holds nothing
  }
}
