/*
 * Joins the endpoints of five account modules and one bare acknowledgement into a single list, and
 * passes on the account functions that other code imports from here.
 */
import { post, type Endpoint } from '../frame/endpoints'
import { ok } from '../frame/reply'
import { codeSenders } from './accounts/code-senders'
import { myCentre } from './accounts/my-centre'
import { ownAccount } from './accounts/own-account'
import { signingIn } from './accounts/signing-in'
import { social } from './accounts/social'

export { useCode } from './accounts/codes'
export { countForMyCentre } from './accounts/my-centre'
export { accountFor, accountOf, accountOfMobile, allAccounts, briefUser, createAccount, userInfoOf, type Account } from './accounts/people'
export { signIn } from './accounts/signing-in'

/**
 * The server moves paths with parameters behind the fixed ones before it registers them, so the
 * order of the spreads need not care for that.
 */
export const accounts: Endpoint[] = [
  ...signingIn,
  ...codeSenders,
  ...social,
  ...ownAccount,
  ...myCentre,

  /** The advertising identifiers of a device that has just signed in. Nothing here advertises. */
  post('/aso/active', () => ok()),
]
