import { ref } from 'vue'
import { onPageScroll, usePage } from '@/runtime/page'
import { ahead, sectionAt, sectionTabs, type SectionTab, type SectionTops } from './sections'

/** By then the carousel has left the screen. */
const tabsFrom = 361
/** Room for the tabs above the section that one of them leads to. */
const above = 60

/** Follows the page's scrolling. The parts of the page name themselves with `data-section`. */
export function useSections() {
  const page = usePage()
  const selectIndex = ref<SectionTab>(sectionTabs.none)
  const isNav = ref(false)
  const btnFlag = ref(false)

  function topOf(section: keyof SectionTops): number | undefined {
    const scroller = page.scroller()
    const element = scroller?.querySelector(`[data-section="${section}"]`)
    return scroller && element ? element.getBoundingClientRect().top - scroller.getBoundingClientRect().top + scroller.scrollTop : undefined
  }

  onPageScroll((scrolled) => {
    const [details, evaluations, diaries, environment] = [topOf('details'), topOf('evaluations'), topOf('diaries'), topOf('environment')]
    isNav.value = scrolled > tabsFrom
    if (details === undefined || evaluations === undefined || diaries === undefined || environment === undefined) return
    selectIndex.value = sectionAt(scrolled, { details, evaluations, diaries, notes: topOf('notes'), environment })
    btnFlag.value = scrolled > details - ahead
  })

  function clickNav(tab: SectionTab) {
    const section = { 0: undefined, 1: 'details', 2: 'evaluations', 3: 'notes' } as const
    const name = section[tab]
    const top = name && topOf(name)
    if (top === undefined) return
    selectIndex.value = tab
    page.scrollTo(top - above, 'instant')
  }

  return { selectIndex, isNav, btnFlag, clickNav, toTop: () => page.scrollTo(0) }
}
