/** Key-value storage of the phone. A key that holds nothing reads as empty text. */

export function getStorageSync<Value = unknown>(key: string): Value | '' {
  const text = localStorage.getItem(key)
  if (text === null) return ''
  try {
    return JSON.parse(text) as Value
  } catch {
    return ''
  }
}

export async function getStorage<Value = unknown>(key: string): Promise<Value | ''> {
  return getStorageSync<Value>(key)
}

/** Rejects when the phone refuses the write, for example because its storage is full. */
export async function setStorage(key: string, value: unknown): Promise<void> {
  localStorage.setItem(key, JSON.stringify(value))
}

export async function removeStorage(key: string): Promise<void> {
  localStorage.removeItem(key)
}

export async function clearStorage(): Promise<void> {
  localStorage.clear()
}
