import { ref } from 'vue'
import { useKept } from '@/runtime/memory'
import { onPageScroll, usePage } from '@/runtime/page'
import { sectionAt, type Section } from './sections'

/**
 * Follows the page's scrolling for the tabs that lead through a long page. Its parts name their tab with
 * `data-section`; a part without a tab, whose name is empty, ends the one before it.
 */
export function useSections({ ahead = 100, above = 60 } = {}) {
  const page = usePage()
  /** The tab to mark; empty for none. */
  const section = ref('')
  const scrolled = ref(0)
  /** The first section was reached. */
  const reached = ref(false)

  function sections(): Section[] {
    const scroller = page.scroller()
    if (!scroller) return []
    const start = scroller.scrollTop - scroller.getBoundingClientRect().top
    return [...scroller.querySelectorAll<HTMLElement>('[data-section]')].map((element) => ({
      name: element.dataset.section ?? '',
      top: element.getBoundingClientRect().top + start,
    }))
  }

  /** Where the tapped tab led: there it stays marked, even if the last parts are too short to come to the top. */
  const tapped = useKept('tapped section', { name: '', at: 0 })

  onPageScroll((to) => {
    const current = sectionAt(to, sections(), ahead)
    scrolled.value = to
    reached.value = current !== undefined
    section.value = to > 0 && Math.round(to) === tapped.value.at ? tapped.value.name : (current?.name ?? '')
  })

  /** Leaves room for the tabs above the section. */
  function goTo(name: string) {
    const found = sections().find((one) => one.name === name)
    if (!found) return
    section.value = name
    page.scrollTo(found.top - above, 'instant')
    tapped.value = { name, at: Math.round(page.scroller()?.scrollTop ?? 0) }
  }

  return { section, scrolled, reached, goTo, toTop: () => page.scrollTo(0) }
}
