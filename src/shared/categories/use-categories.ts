/*
 * Loads the category tree and its banners side by side, and derives `projects` from the
 * first-level entry that is chosen. The tree alone decides `state`; banners that fail become an
 * empty list and hold nothing up. The id of the last choice is kept apart from the tree, so that a
 * later load can choose the same entry again.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { categoryList } from '@/api/category'
import { getBannerList } from '@/api/home'
import type { Category } from '@/api/types/category'
import type { AdItem } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { useKept } from '@/runtime/memory'
import { onShow } from '@/runtime/page'

/** The category tree, with one of its first-level entries chosen, and the banners above it. */
export function useCategories() {
  const categories = shallowRef<Category[]>([])
  const chosen = shallowRef<Category>()
  const left = useKept<Category['id'] | undefined>('category', undefined)
  // Without a chosen entry the former id stays, so an empty tree does not erase what was kept.
  watch(chosen, (category) => (left.value = category?.id ?? left.value))
  /** Nothing while they are on their way. */
  const banners = shallowRef<AdItem[]>()
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function loadBanners() {
    const { data: reply } = await getBannerList({ name: 'category' })
    banners.value = reply.data?.items ?? []
    if (reply.code !== 0) msg(reply.message)
  }

  async function loadTree() {
    const { data: reply } = await categoryList()
    if (reply.code !== 0) {
      msg(reply.message)
      state.value = 'failed'
      return
    }
    categories.value = reply.data ?? []
    // An id that the new tree lacks gives way to the first entry. An empty tree leaves nothing
    // chosen.
    chosen.value = categories.value.find(({ id }) => id === left.value) ?? categories.value[0]
    state.value = 'ready'
  }

  function load() {
    state.value = 'loading'
    loadBanners().catch((reason: unknown) => {
      console.warn('No banners', reason)
      banners.value = []
    })
    loadTree().catch((reason: unknown) => {
      console.warn('No categories', reason)
      state.value = 'failed'
    })
  }

  load()
  // Who comes back may have found a better network
  onShow(() => void (state.value === 'failed' && load()))

  return { categories, chosen, banners, state, load, projects: computed(() => chosen.value?.child ?? []) }
}
