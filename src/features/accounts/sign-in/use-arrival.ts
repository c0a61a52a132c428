import type { Token } from '@/api/types/accounts'
import { getStorageSync, removeStorage } from '@/phone/storage'
import { withLoading } from '@/runtime/feedback'
import { openPages, relaunch, switchTab } from '@/runtime/navigation'
import { onShow } from '@/runtime/page'
import { finishLogin, hasGoneOn, leaveLoginPages } from '@/shared/login/finish-login'
import { isLoginPage } from '@/shared/login/login-pages'
import { keepToken, loadUser } from '@/shared/login/session-user'
import { useSession } from '@/store/session'
import { reportDevice } from './device-fields'

export const home = '/pages/index/index'

/** Where a login began: "1" home's pop-up for new users, "2" the chat, "3" home's coupon pack. */
type Beginning = '' | '1' | '2' | '3'

function storedBeginning(): Beginning {
  const stored = String(getStorageSync('intoType'))
  return stored === '1' || stored === '2' || stored === '3' ? stored : ''
}

/** Knows where a person came from: `arrive` takes a new user there, `leavesHome` tells whether a guest who gives up lands on the home tab. */
export function useArrival(flag: string) {
  const session = useSession()
  let intoType: Beginning = ''
  const readBeginning = () => (intoType = storedBeginning() || intoType)
  onShow(readBeginning)

  async function arrive(token: Token) {
    readBeginning()
    void removeStorage('intoType')
    await keepToken(token)
    void reportDevice()
    if (session.shanYanInitStatus === 1) return finishLogin()
    if (!(await withLoading(loadUser, ''))) return

    if (hasGoneOn()) leaveLoginPages()
    else if (flag === '1' || flag === '2') switchTab(home)
    else if (intoType === '1') relaunch('/pagesA/task-center/index', { flag: 2 })
    else if (intoType === '3') relaunch('/pagesA/gift-pack/gift-pack', { couponId: String(getStorageSync('couponId')) })
    else leaveLoginPages()
  }

  function leavesHome(): boolean {
    const began = session.hasLogin || intoType !== ''
    if (began) void removeStorage('intoType')
    // The "我的" tab has next to nothing for guests; any other page that asked for the login goes on without one
    const asking = openPages().findLast(({ path }) => !isLoginPage(path))
    return began || flag === '1' || asking?.path === '/pages/user/user'
  }

  return { arrive, leavesHome }
}
