import { topRoute } from '@/runtime/navigation'
import { onHide, onShow, usePage } from '@/runtime/page'

/**
 * Runs when the page shows again after another one lay over it. There, orders are paid, posts liked and accounts
 * followed: the page must not go on telling what was.
 */
export function onReturn(listener: () => unknown) {
  const page = usePage()
  const isCovered = () => `/${topRoute()}` !== page.path
  // After a login on the page above, a component is made while nobody sees it
  let covered = isCovered()
  // The app going to the background hides the page as well
  onHide(() => (covered = isCovered()))
  onShow(() => {
    if (!covered) return
    covered = false
    listener()
  })
}
