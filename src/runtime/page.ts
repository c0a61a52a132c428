import { computed, inject, onMounted, onScopeDispose, watch, type InjectionKey } from 'vue'
import type { TitleButton } from './routes'
import { below, front, listen, navigationOf, shownPage, type HookArguments, type HookName, type OpenPage } from './stack'
import type { Query } from './query'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')

function injectPage(): OpenPage {
  const page = inject(pageKey)
  if (!page) throw new Error('Used outside a page')
  return page
}

/** The page that this component stands in. */
export function usePage() {
  const page = injectPage()

  function setButton(index: number, change: TitleButton) {
    const bar = page.window.titleNView
    if (!bar) return
    const buttons = (bar.buttons ??= [])
    buttons[index] = { ...buttons[index], ...change }
  }

  return {
    path: page.path,
    query: page.query,
    window: page.window,
    shown: computed(() => shownPage.value === page),
    /** What stands in the title bar's search field. */
    searchText: computed({
      get: () => (page.window.titleNView && page.window.titleNView.searchInput?.text) || '',
      set: (text) => {
        if (page.window.titleNView && page.window.titleNView.searchInput) page.window.titleNView.searchInput.text = text
      },
    }),
    setTitle: (title: string) => {
      page.window.navigationBarTitleText = title
    },
    setButton,
    setBadge: (index: number, badge: string) => setButton(index, { badge }),
    removeBadge: (index: number) => setButton(index, { badge: undefined }),
    scrollTo: (to: number, behavior: ScrollBehavior = 'smooth') => page.scroller?.scrollTo({ top: to, behavior }),
    /** The element that scrolls, once the page is drawn. */
    scroller: () => page.scroller,
    /** The page under this one; nothing when a link opened this one alone. */
    prePage: () => below(page),
    ...navigationOf(page),
  }
}

/** Runs once, while the page is set up, with what the caller passed. */
export function onLoad(listener: (query: Query) => void) {
  listener(injectPage().query)
}

const hook =
  <Name extends HookName>(name: Name) =>
  (listener: (...values: HookArguments[Name]) => unknown) => {
    onScopeDispose(listen(injectPage(), name, listener))
  }

/** The page came to the front. A component that joins a page which shows already hears of it at once. */
export function onShow(listener: () => unknown) {
  const page = injectPage()
  onScopeDispose(listen(page, 'show', listener))
  onMounted(() => {
    if (shownPage.value === page) listener()
  })
}
/** The page stands still on top for the first time: from now on a field can take the focus. */
export function onArrival(listener: () => unknown) {
  const page = injectPage()
  onMounted(() => {
    const arrived = () => front.value === page
    if (arrived()) listener()
    else {
      const { stop } = watch(
        front,
        () => {
          if (!arrived()) return
          stop()
          listener()
        },
        { flush: 'post' },
      )
    }
  })
}

/** The page was covered or the app went to the background; not when the page is closed. */
export const onHide = hook('hide')
export const onUnload = hook('unload')
export const onReachBottom = hook('reachBottom')
export const onPageScroll = hook('pageScroll')
export const onTitleButton = hook('titleButton')
/** The person tapped this page's tab, whether it showed already or not. */
export const onTabTap = hook('tabTap')
export const onSearchTap = hook('searchTap')
export const onSearchConfirm = hook('searchConfirm')
/** Answer true to keep the page open. */
export const onBackPress = hook('backPress')
/** The indicator stays until the returned promise settles. */
export const onPullDownRefresh = hook('pullDownRefresh')
/** Answer `{ title, path }`: what the phone's own share menu hands on while this page shows. */
export const onShare = hook('share')
