import { computed, inject, onMounted, onScopeDispose, watch, type InjectionKey } from 'vue'
import { listen, type HookArguments, type HookName } from './hooks'
import { navigationOf } from './navigation'
import type { HandBacks, HandedOf, Path, QueryOf } from './pages'
import type { TitleButton } from './routes'
import { below, front, shownPage, type OpenPage } from './stack'

export const pageKey: InjectionKey<OpenPage> = Symbol('page')

function injectPage(): OpenPage {
  const page = inject(pageKey)
  if (!page) throw new Error('Used outside a page')
  return page
}

/** The page that this component stands in. Who reads what it was opened with names its path, or those of all pages that share the component. */
export function usePage<P extends Path = never>(...paths: P[]) {
  const page = injectPage()
  if (paths.length && !paths.some((path) => path === page.path)) console.error(`Reads what another page is opened with than ${page.path}`)

  function setButton(index: number, change: TitleButton) {
    const bar = page.window.titleNView
    if (!bar) return
    const buttons = (bar.buttons ??= [])
    buttons[index] = { ...buttons[index], ...change }
  }

  return {
    path: page.path,
    /** Texts. Any may be missing, as links from outside lead here too. */
    query: page.query as QueryOf<P>,
    /** Records and lists. None is there for who came by a link, nor for whoever logs in after somebody else. */
    handed: page.handed as HandedOf<P>,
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

// From a picker or editor back to the page under it

/** For those whose choice counts before they close: gives it to the page under this one. */
export function useGiveBack<Name extends keyof HandBacks>(name: Name): (value: HandBacks[Name]) => void {
  const under = below(injectPage())
  return (value) => {
    if (under) under.givenBack[name] = value
  }
}

/** For those that close with it. */
export function useHandBack<Name extends keyof HandBacks>(name: Name): (value: HandBacks[Name]) => void {
  const page = injectPage()
  const giveBack = useGiveBack(name)
  return (value) => {
    giveBack(value)
    navigationOf(page).back()
  }
}

/** For the page under them: hears of each result once, when it shows again. */
export function onHandedBack<Name extends keyof HandBacks>(name: Name, listener: (value: HandBacks[Name]) => void) {
  const { givenBack } = injectPage()
  onShow(() => {
    if (!(name in givenBack)) return
    const value = givenBack[name] as HandBacks[Name]
    delete givenBack[name]
    listener(value)
  })
}

// What happens to the page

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

/** For a page that can do nothing without what it was handed. Who comes by a link, or after somebody else, has none, and goes back. */
export function leaveWithout(handed: unknown) {
  const { back } = navigationOf(injectPage())
  onArrival(() => handed || back())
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
export const onBackPress: (listener: () => boolean) => void = hook('backPress')
/** The indicator stays until the returned promise settles. */
export const onPullDownRefresh = hook('pullDownRefresh')
/** Answer `{ title, path }`: what the phone's own share menu hands on while this page shows. */
export const onShare = hook('share')
