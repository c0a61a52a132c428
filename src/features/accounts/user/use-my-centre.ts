import { shallowRef, watch } from 'vue'
import { commonApi } from '@/api/app-config'
import type { MyCentre } from '@/api/types/accounts'
import { getMyDetails } from '@/api/user-centre'
import { setStorage } from '@/phone/storage'
import { msg } from '@/runtime/feedback'
import { onShow, usePage } from '@/runtime/page'
import { useSession } from '@/store/session'

/** The user's counts and rights, and the unread messages on the title bar's button: asked for whenever the page shows. */
export function useMyCentre() {
  const session = useSession()
  const page = usePage()
  const myInfo = shallowRef<Partial<MyCentre>>({})

  let latest = 0
  async function refresh() {
    const mine = ++latest
    const isLate = () => mine !== latest || !session.hasLogin
    if (!session.hasLogin) return forget()

    const details = await getMyDetails().catch(() => undefined)
    if (details && !isLate()) take(details.data)
    const config = await commonApi().catch(() => undefined)
    if (config?.data.status_code === 0 && !isLate()) setBadge(config.data.data?.msg_count ?? 0)
  }
  onShow(refresh)
  // A login may have been made on a screen over this page, which then never left
  watch(
    () => session.userInfo.id,
    () => page.shown.value && refresh(),
  )

  function take({ status_code, message, data }: Awaited<ReturnType<typeof getMyDetails>>['data']) {
    if (status_code !== 0 || !data) return msg(message)
    myInfo.value = data
    session.setPhone(data.mobile)
    session.setVidewStatus(data.video_status)
    void setStorage('setVidewStatus', data.video_status).catch(() => {})
  }

  const setBadge = (unread: number) => (unread > 0 ? page.setBadge(0, String(Math.min(unread, 99))) : page.removeBadge(0))

  function forget() {
    myInfo.value = {}
    page.removeBadge(0)
  }

  return myInfo
}
