import { post } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { codeSenders } from './code-senders'
import { myCentre } from './my-centre'
import { ownAccount } from './own-account'
import { signingIn } from './signing-in'
import { social } from './social'

export { signIn } from './signing-in'

export const accounts = [
  ...signingIn,
  ...codeSenders,
  ...social,
  ...ownAccount,
  ...myCentre,

  /** The advertising identifiers of a device that has just signed in. Nothing here advertises. */
  post('/aso/active', () => ok()),
]
