import { ref, shallowRef } from 'vue'
import type { HttpReply, Reply } from '@/api/request'
import type { Id, Tab } from '@/api/types/common'
import { heard, isAccepted } from '@/shared/changes/answer'
import { onReturn } from '@/shared/loading/on-return'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'

interface Options<Body, Setup> {
  /** Asks for the tabs, which the server names and counts. */
  prepare: () => Promise<HttpReply<Reply<Setup>>>
  tabsOf: (setup: Setup) => Tab[] | undefined
  /** Asks for a page of the rows under this tab. */
  load: (tab: Id, page: number) => Promise<HttpReply<Body>>
  /** The tab at the start. */
  start?: Id
}

/** A paged list under tabs, as the back office has many. */
export function useTabbedList<Body extends PagedReply, Setup>({ prepare, tabsOf, load, start = -1 }: Options<Body, Setup>) {
  /** Unknown until the first answer: their place stays free meanwhile. */
  const tabs = shallowRef<Tab[]>()
  const tab = ref<Id>(start)
  let newest = 0

  async function loadTabs() {
    const mine = ++newest
    const reply = await heard(prepare())
    if (mine !== newest) return
    if (reply?.data && isAccepted(reply)) tabs.value = tabsOf(reply.data)
    tabs.value ??= []
  }

  // Their counts change with the rows
  onReturn(() => tabs.value?.length && loadTabs())

  const list = usePagedList((page) => {
    // Whoever retries the list gets the tabs that failed with it
    if (!tabs.value?.length) void loadTabs()
    return load(tab.value, page)
  })

  return {
    tabs,
    tab,
    list,
    /** The latest tap counts, also while the rows of another tab are on their way. */
    choose(next: Id) {
      tab.value = next
      return list.restart()
    },
    /** Rows and counts may have changed; whoever looks at them keeps the place. */
    renew() {
      if (tabs.value?.length) void loadTabs()
      return list.reload()
    },
  }
}
