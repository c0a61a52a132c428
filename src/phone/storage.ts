import type { Point } from './coordinates'

/**
 * Every key of the storage, with what it holds. The phone knows its own; the app's stand in `src/stored.ts`, together,
 * so that no two modules ever take the same.
 */
export interface Stored {
  'phone.deviceId': string
  'simulated.mobile': string
  'simulated.position': Point
}
export type StorageKey = keyof Stored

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
export function getStorageSync<Key extends StorageKey>(key: Key): Stored[Key] | '' {
  const text = stored(key)
  if (text === null) return ''
  try {
    return JSON.parse(text) as Stored[Key]
  } catch {
    return ''
  }
}

/** Rejects when the phone refuses to keep the value. Until the app ends it can be read all the same. */
export async function setStorage<Key extends StorageKey>(key: Key, value: Stored[Key]): Promise<void> {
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

/** Empties the storage, but for the keys that `keeps` names. */
export async function clearStorage(keeps: (key: StorageKey) => boolean = () => false): Promise<void> {
  const keys = [...unkept.keys(), ...storedKeys()]
  keys.filter((key) => !keeps(key)).forEach(remove)
}

function storedKeys(): StorageKey[] {
  try {
    return Object.keys(localStorage) as StorageKey[]
  } catch {
    // A blocked storage holds nothing
    return []
  }
}
