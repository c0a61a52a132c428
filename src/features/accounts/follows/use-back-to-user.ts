import { back, openPages } from '@/runtime/navigation'
import { onBackPress } from '@/runtime/page'

/** These lists open each other's pages in a circle. Leaving one that began at the "我的" tab leads there at once. */
export function useBackToUser() {
  onBackPress(() => {
    const pages = openPages()
    if (pages[0]?.path !== '/pages/user/user') return false
    back(pages.length - 1)
    return true
  })
}
