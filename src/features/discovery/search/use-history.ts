import { shallowRef } from 'vue'
import { getStorageSync, removeStorage, setStorage } from '@/phone/storage'

const key = 'OldKeys'
const most = 10

/** Anything but a list of words counts as none. Phones that had an earlier version hold the list as a text. */
function read(): string[] {
  const stored: unknown = getStorageSync(key)
  const words = typeof stored === 'string' ? listIn(stored) : stored
  return Array.isArray(words) ? words.filter((word) => typeof word === 'string') : []
}

function listIn(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return []
  }
}

/** What was searched on this phone, the latest first. */
export function useHistory() {
  const words = shallowRef(read())

  function remember(word: string) {
    words.value = [word, ...read().filter((other) => other !== word)].slice(0, most)
    void setStorage(key, words.value).catch(() => {})
  }

  function forget() {
    words.value = []
    void removeStorage(key)
  }

  return { words, remember, forget }
}
