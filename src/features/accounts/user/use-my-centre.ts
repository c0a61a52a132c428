import { ref, shallowRef, watch } from 'vue'
import { commonApi } from '@/api/app-config'
import type { MyCentre } from '@/api/types/accounts'
import { getMyDetails } from '@/api/user-centre'
import { setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import { renewUser } from '@/shared/login/session-user'
import { useSession } from '@/store/session'

/** The user's counts and rights, and the unread messages on the title bar's button: asked for whenever the page shows. */
export function useMyCentre() {
  const session = useSession()
  const page = usePage()
  /** Empty for guests, and while nothing is known of the user. */
  const myInfo = shallowRef<Partial<MyCentre>>({})
  const failed = ref(false)

  let latest = 0
  async function refresh() {
    const mine = ++latest
    const isLate = () => mine !== latest || !session.hasLogin
    if (!session.hasLogin) return forget()
    void renewUser()

    const details = await getMyDetails().catch(() => undefined)
    if (isLate()) return
    failed.value = details?.data.code !== 0
    if (details) take(details.data)
    const config = await commonApi().catch(() => undefined)
    if (config?.data.code === 0 && !isLate()) setBadge(config.data.data?.msg_count ?? 0)
  }
  onShow(refresh)
  // A login may have been made on a screen over this page, which then never left
  watch(
    () => session.userInfo.id,
    () => {
      forget()
      if (page.shown.value) void refresh()
    },
  )

  function take({ code, message, data }: Awaited<ReturnType<typeof getMyDetails>>['data']) {
    // A lost session needs no words: the login begins
    if (code !== 0) return code !== 401 && msg(message)
    if (!data) return
    myInfo.value = data
    session.setPhone(data.mobile)
    const status = data.video_status ?? 0
    session.setVidewStatus(status)
    void setStorage('setVidewStatus', status).catch(() => {})
  }

  const setBadge = (unread: number) =>
    page.setButton(0, unread > 0 ? { badge: String(Math.min(unread, 99)), label: `设置，${unread}条未读消息` } : { badge: undefined, label: '设置' })

  function forget() {
    myInfo.value = {}
    failed.value = false
    setBadge(0)
  }

  return { myInfo, failed, refresh }
}
