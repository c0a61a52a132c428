import { computed, ref } from 'vue'
import { hideKeyboard } from '@/phone/keyboard'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { usePage } from '@/runtime/page'
import { tabOf, type Search } from './results/tabs'
import { useHistory } from './use-history'
import { useSuggestions } from './use-suggestions'

/** The words in the field, and which of three things stands below it: suggestions, results, or what there is before a search. */
export function useSearch() {
  const page = usePage('/pagesC/search/index')
  const keyword = useKept('keyword', '')
  const word = useKept<{ text: string } | undefined>('word', undefined)
  const tab = ref(tabOf(page.query.navIndexParents))
  const searched = ref(!!word.value && !!keyword.value)
  const { words: history, remember, forget } = useHistory()
  const suggestions = useSuggestions()

  const view = computed(() => (suggestions.open.value ? 'suggestions' : searched.value ? 'results' : 'start'))
  const search = computed<Search | undefined>(() => word.value && { word: word.value.text, tab: tab.value })

  function doSearch(text = keyword.value) {
    // First: it ends the writing, and what is written is suggested for
    hideKeyboard()
    keyword.value = text
    suggestions.close()
    if (!text.trim()) return msg('请输入关键字')
    remember(text)
    word.value = { text }
    searched.value = true
  }

  /** Typed by hand: words that come from elsewhere need no suggestions. */
  function type(text: string) {
    keyword.value = text
    void suggestions.suggest(text)
    if (!text) searched.value = false
  }

  if (page.query.keyword && !word.value) doSearch(page.query.keyword)
  // Somebody was still typing when the page was loaded anew
  else if (keyword.value !== (word.value?.text ?? '')) void suggestions.suggest(keyword.value)

  return { keyword, tab, search, view, suggestions, history, doSearch, type, forget }
}
