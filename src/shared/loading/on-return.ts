import { topRoute } from '@/runtime/navigation'
import { onHide, onShow, usePage } from '@/runtime/page'

/** After so long in the background much may be different: it can be another day. */
const longAway = 300_000

/**
 * Runs when the page shows again after another one lay over it, or after a while in the background. On other pages orders
 * are paid, posts liked and accounts followed, and a night later today's tasks are new: the page must not go on telling what was.
 */
export function onReturn(listener: () => unknown) {
  const page = usePage()
  const isCovered = () => `/${topRoute()}` !== page.path
  // After a login on the page above, a component is made while nobody sees it
  let covered = isCovered()
  let leftAt = Infinity
  // The app going to the background hides the page as well
  onHide(() => {
    covered = isCovered()
    leftAt = Date.now()
  })
  onShow(() => {
    if (!covered && Date.now() - leftAt < longAway) return
    covered = false
    listener()
  })
}
