import { ref, shallowRef } from 'vue'
import { adlists, getCategoryList } from '@/api/home'
import type { HttpReply, Reply } from '@/api/request'
import type { CategoryIcon, HomeAds } from '@/api/types/home'
import { onShow } from '@/runtime/page'

/** Asked once. What could not be had is asked for again when the page next shows. */
function useReply<Data>(ask: () => Promise<HttpReply<Reply<Data>>>, nothing: Data) {
  const data = shallowRef(nothing)
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function load() {
    state.value = 'loading'
    try {
      const { data: reply } = await ask()
      if ((reply.code ?? reply.status_code) === 0) data.value = reply.data ?? nothing
      state.value = 'ready'
    } catch {
      state.value = 'failed'
    }
  }

  void load()
  onShow(() => state.value === 'failed' && load())
  return { data, state }
}

/** The category grid and the advertisements. */
export function useShowcase() {
  const { data: ads, state: adsState } = useReply<Partial<HomeAds>>(adlists, {})
  const { data: categories, state: categoriesState } = useReply<CategoryIcon[][]>(getCategoryList, [])
  return { ads, adsState, categories, categoriesState }
}
