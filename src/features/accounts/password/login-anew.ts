import { relaunch } from '@/runtime/navigation'
import { endSession } from '@/shared/login/end-session'
import { loginPage } from '@/shared/login/login-pages'

/** A new password ends the session: the person logs in with it. */
export const loginAnew = () => endSession(() => relaunch(loginPage, { flag: 1 }))
