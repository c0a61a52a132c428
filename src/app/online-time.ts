import { userOnline as report } from '@/api/home'
import { topRoute } from '@/runtime/navigation'
import { listen } from '@/runtime/hooks'
import type { OpenPage } from '@/runtime/stack'
import { useSession } from '@/store/session'

const delay = 500
const period = 300_000

/** Tells the server how long a logged-in user has been on which page: soon after each show, then every five minutes. */
export function countOnlineTime(page: OpenPage) {
  if (page.route.uncounted) return
  let showing = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  async function userOnline(mine: number) {
    const session = useSession()
    const now = Math.floor(Date.now() / 1000)
    const online_length = session.onlineTime > 0 ? now - session.onlineTime : 1
    // The next report counts from here, whatever becomes of this one
    session.setOnlineTime(now)
    const accepted = await report({ url: topRoute(), online_length }).then(
      ({ data }) => data.code === 0,
      () => false,
    )
    if (accepted && mine === showing) {
      clearTimeout(timer)
      timer = setTimeout(userOnline, period, mine)
    }
  }

  function stop() {
    showing++
    clearTimeout(timer)
  }

  listen(page, 'show', () => {
    stop()
    if (useSession().hasLogin) setTimeout(userOnline, delay, showing)
  })
  listen(page, 'hide', stop)
  listen(page, 'unload', () => {
    console.log('页面卸载')
    stop()
  })
}
