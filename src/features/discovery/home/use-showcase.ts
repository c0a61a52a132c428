import { ref, shallowRef } from 'vue'
import { adlists, getCategoryList } from '@/api/home'
import type { HttpReply, Reply } from '@/api/request'
import type { CategoryIcon, HomeAds } from '@/api/types/home'
import { onShow } from '@/runtime/page'

/** Asked once. What could not be had can be asked for again. */
function useReply<Data>(ask: () => Promise<HttpReply<Reply<Data>>>, nothing: Data) {
  const data = shallowRef(nothing)
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function load() {
    state.value = 'loading'
    try {
      const { data: reply } = await ask()
      const accepted = (reply.code ?? reply.status_code) === 0
      if (accepted) data.value = reply.data ?? nothing
      state.value = accepted ? 'ready' : 'failed'
    } catch {
      state.value = 'failed'
    }
  }

  void load()
  return { data, state, retry: () => void (state.value === 'failed' && load()) }
}

/** The category grid and the advertisements. */
export function useShowcase() {
  const ads = useReply<Partial<HomeAds>>(adlists, {})
  const categories = useReply<CategoryIcon[][]>(getCategoryList, [])

  function retry() {
    ads.retry()
    categories.retry()
  }
  onShow(retry)

  return { ads: ads.data, adsState: ads.state, categories: categories.data, categoriesState: categories.state, retry }
}
