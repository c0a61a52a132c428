/*
 * Gathers ads, questions, tabs, merchants and a branch of the category tree for one channel. Each
 * part has its own request, so one that fails doesn't hold up the others. Tapping a tab reloads
 * the merchants alone; tapping an icon stores a path through the branch and then opens the icon's
 * link.
 */
import { ref, shallowRef } from 'vue'
import { categoryList } from '@/api/category'
import { getOralAds, oralCategory, oralFaq, oralPrimesCompany } from '@/api/oral-care'
import type { Category } from '@/api/types/category'
import type { AdItem, Id, Named } from '@/api/types/common'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import { noAnswer } from '@/shared/changes/answer'
import { storeProjectPath } from '@/shared/categories/project-path'
import { readLocation } from '@/shared/location/record'
import { useRecord } from '@/shared/loading/use-record'

const channel = '口腔专区'
const recommended: Named = { id: 0, name: '推荐' }

/** Everything on the dental channel. It is renewed with every show; the chosen tab stays. */
export function useDental() {
  const page = usePage()
  const { code = 0, latitude, longitude } = readLocation() ?? {}
  // Spreading an undefined coordinate adds nothing, so without a known position only `city_id` is
  // sent, with 0 when no city is stored.
  const place = { city_id: code, ...(latitude && { latitude }), ...(longitude && { longitude }) }

  const ads = useRecord(getOralAds, { immediate: false })
  const faq = useRecord(oralFaq, { immediate: false })
  const tabs = shallowRef<Named[]>([recommended])
  const current = ref<Id>(recommended.id)
  // The query is built inside the function, so each load reads the tab that is current by then.
  const merchants = useRecord(() => oralPrimesCompany({ is_recom: 1, sort: 0, page: 1, limit: 20, catalog_id: current.value, show_area: 1, ...place }), {
    immediate: false,
  })

  async function loadTabs() {
    const { data: reply } = await oralCategory()
    if (reply.code === 0) tabs.value = [recommended, ...(reply.data ?? [])]
  }

  /** The channel's part of the category tree: each icon leads into one of its groups. */
  const branch = shallowRef<Category>()
  async function loadBranch() {
    const { data: reply } = await categoryList()
    if (reply.code === 0) branch.value = reply.data?.find(({ name }) => name === channel)
    else msg(reply.message)
  }

  function load() {
    // These two are plain promises that can reject; without the catch a failure would go
    // unhandled.
    const failed = (reason: unknown) => console.warn('A part of the channel is missing', reason)
    void ads.load()
    void faq.load()
    void merchants.load()
    loadTabs().catch(failed)
    loadBranch().catch(failed)
  }
  onShow(load)

  function changeTab({ id }: Named) {
    current.value = id
    // Emptied first, so that the former tab's merchants don't stand under the new one during the
    // load.
    merchants.data = undefined
    void merchants.load()
  }

  async function openIcon({ url = '', description }: AdItem, index: number) {
    // The branch may have failed or not arrived yet, so the tap asks for it itself.
    if (!branch.value) await withLoading(loadBranch).catch(() => msg(noAnswer))
    // Icons and groups are matched by position alone: the third icon opens the third child of the
    // branch.
    const group = branch.value?.child?.[index]
    const entry = group?.child?.[0]
    if (!branch.value || !group || !entry) return
    storeProjectPath({
      one: { id: Number(branch.value.id), name: branch.value.name },
      two: { id: group.id, index: -1, name: group.name },
      three: { id: entry.id, index: 0, name: entry.name, project_id: entry.project_id },
    })
    // `/a` becomes `/a?defaultSelect=…` and `/a?b=1` becomes `/a?b=1&defaultSelect=…`. Encoding
    // keeps an `&` in the description from ending the value.
    page.pushLink(`${url}${url.includes('?') ? '&' : '?'}defaultSelect=${encodeURIComponent(description ?? '')}`)
  }

  return { ads, faq, tabs, current, merchants, load, changeTab, openIcon }
}
