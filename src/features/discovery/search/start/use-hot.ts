import { ref, shallowRef } from 'vue'
import { keywordsClick, keywordsList, newHotSearch } from '@/api/search-keyword'
import type { HotSearches, HotWord } from '@/api/types/home'
import { msg } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import { answerOf, isAccepted, wordsOf } from '@/shared/changes/answer'
import { oneAtATime } from '@/shared/changes/use-once'

/** What others search for. Each part stands alone: one that can't be had does not hold up the other. */
export function useHot() {
  const page = usePage()
  const words = shallowRef<HotWord[]>([])
  const lists = shallowRef<HotSearches>({})
  const state = ref<'loading' | 'ready' | 'failed'>('loading')

  async function loadWords() {
    const { data } = await keywordsList()
    if (data.code !== 0) throw new Error('No hot words')
    words.value = data.data ?? []
  }

  async function loadLists() {
    const { data } = await newHotSearch()
    if (data.code !== 0) throw new Error('No hot lists')
    lists.value = data.data ?? {}
  }

  async function load() {
    state.value = 'loading'
    const results = await Promise.allSettled([loadWords(), loadLists()])
    state.value = results.some(({ status }) => status === 'rejected') ? 'failed' : 'ready'
  }
  void load()
  // Who comes back may have found a better network
  onShow(() => void (state.value === 'failed' && load()))

  /** The server counts the tap first; then the word leads to a page, never to a search. */
  const openWord = oneAtATime(async ({ id, skip_url, title }: HotWord) => {
    const reply = await answerOf(keywordsClick({ keyword_id: id }))
    if (!reply) return
    if (isAccepted(reply)) page.pushLink(skip_url, title)
    else msg(wordsOf(reply))
  })

  return { words, lists, state, load, openWord }
}
