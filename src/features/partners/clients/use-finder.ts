import { ref, watch } from 'vue'
import { msg } from '@/runtime/feedback'

/** Searches a list for the words that were sent, not for those still being typed. An emptied field brings the whole list back. */
export function useFinder(restart: () => void) {
  const typed = ref('')
  let keyword = ''

  function find(words: string) {
    keyword = words
    restart()
  }
  watch(typed, (words) => !words.trim() && keyword && find(''))

  return {
    typed,
    search: (words: string) => (words ? find(words) : msg('请输入关键字')),
    query: () => (keyword ? { keyword } : {}),
    /** Without asking for the list again. */
    clear: () => {
      keyword = ''
      typed.value = ''
    },
  }
}
