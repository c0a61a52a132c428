import { watch } from 'vue'
import { topRoute } from '@/runtime/navigation'
import { onHide, onShow, usePage } from '@/runtime/page'
import { useSession } from '@/store/session'

/** After so long in the background much may be different: it can be another day. */
const longAway = 300_000

/**
 * Runs when the page shows again after another one lay over it, or after a while in the background, and when somebody
 * else has logged in, as soon as the page shows. On other pages orders are paid, posts liked and accounts followed, and
 * a night later today's tasks are new: the page must not go on telling what was.
 */
export function onReturn(listener: (isOther: boolean) => unknown) {
  const page = usePage()
  const session = useSession()
  // After a login on the page above, a component is made while nobody sees it
  let isOld = `/${topRoute()}` !== page.path
  let isOther = false
  let leftAt = Infinity

  function run() {
    const wasOther = isOther
    isOld = isOther = false
    listener(wasOther)
  }

  // The app going to the background hides the page as well
  onHide(() => {
    isOld ||= document.visibilityState === 'visible'
    leftAt = Date.now()
  })
  onShow(() => (isOld || Date.now() - leftAt >= longAway) && run())
  watch(
    () => session.userInfo.id,
    () => {
      isOld = isOther = true
      if (page.shown.value) run()
    },
  )
}
