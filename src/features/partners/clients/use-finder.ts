import { watch } from 'vue'
import { hideKeyboard } from '@/phone/keyboard'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'

/** Searches a list for the words that were sent, not for those still being typed. An emptied field brings the whole list back. */
export function useFinder(restart: () => void) {
  const inputKey = useKept('words', '')
  const keyword = useKept('searched words', '')

  /** Looks for what stands in the field now; false when that is what the list shows already. */
  function settle(): boolean {
    const words = inputKey.value.trim()
    if (words === keyword.value) return false
    keyword.value = words
    restart()
    return true
  }
  watch(inputKey, (words) => !words.trim() && settle())

  function toSearch(words: string) {
    if (!words) return msg('请输入关键字')
    hideKeyboard()
    if (!settle()) restart()
  }

  return { inputKey, toSearch, settle, query: () => (keyword.value ? { keyword: keyword.value } : {}) }
}
