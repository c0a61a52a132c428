import { topRoute } from '@/runtime/navigation'
import { onHide, onShow, usePage } from '@/runtime/page'

/**
 * Runs when the page shows again after another one lay over it. There, orders are paid, cancelled and given
 * back: a list must not go on asking for money that it has got.
 */
export function onReturn(listener: () => unknown) {
  const page = usePage()
  let covered = false
  // The app going to the background hides the page as well
  onHide(() => (covered = `/${topRoute()}` !== page.path))
  onShow(() => {
    if (!covered) return
    covered = false
    listener()
  })
}
