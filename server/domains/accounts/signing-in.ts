/*
 * Signs members in by password or SMS code, registers new ones, and answers who is signed in until
 * the logout. Both logins end in `signIn`, which issues the token. Registering issues none, so the
 * app has to log in afterwards. Wrong passwords are counted by phone number, and a good login
 * clears the count.
 */
import type { Reply } from '@/api/types/reply'
import type { Token } from '@/api/types/accounts'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params } from '../../frame/params'
import { hashPassword, passwordFault, passwordFits } from '../../frame/passwords'
import { invalid, ok, refuse } from '../../frame/reply'
import { issueToken, revokeToken } from '../../frame/sessions'
import { accountFor, accountOf, accountOfMobile, createAccount, userInfoOf, type Account } from '../../records/accounts'
import { welcomeFriend } from '../../records/invitations'
import { useCode } from '../../records/sms-codes'
import type { World } from '../../world'
import { countWrongPassword, forgetWrongPasswords, mustWait, waitMessage } from './guesses'

/** Unlike other fields a password keeps its blanks. */
export const passwordIn = (params: Params, name = 'password') => {
  // Reads the raw value. A password sent as the JSON number 123456 becomes the text "123456", and
  // anything that is neither text nor number counts as empty.
  const value = params.all[name]
  return typeof value === 'string' || typeof value === 'number' ? String(value) : ''
}

/** A session lives until its user ends it: nothing expires and nothing needs a refresh. */
export function signIn(world: World, account: Account): Reply<Token> {
  // Runs at every sign-in, not only at an account's first.
  welcomeFriend(world, account.id)
  return ok({ access_token: issueToken(world, account.id), refresh_token: '', expires_in: 0 })
}

export const signingIn = [
  post('/login', async ({ world, params }) => {
    const mobile = params.text('mobile')
    // Asked before the password is compared, so during the wait even the right one is refused.
    if (mustWait(world, mobile)) return refuse(waitMessage)
    const account = accountOfMobile(world, mobile)
    // An unknown number and a wrong password get the same answer and both count as a failure, so
    // the reply doesn't tell which numbers have accounts.
    if (!account || !(await passwordFits(passwordIn(params), account.password))) {
      countWrongPassword(world, mobile)
      return refuse('手机号或密码错误')
    }
    forgetWrongPasswords(world, mobile)
    return signIn(world, account)
  }),

  post('/v1/login', ({ world, params }) => {
    // The request names no phone. The key leads to the number that the code was sent to.
    const proof = useCode(world, 'login', { key: params.text('cache_key') }, params.text('verify_code'))
    return 'refused' in proof ? invalid(proof.refused) : signIn(world, accountFor(world, proof.mobile))
  }),

  post('/v1/register', async ({ world, params }) => {
    const password = passwordIn(params)
    const fault = passwordFault(password)
    if (fault) return invalid(fault)
    if (password !== passwordIn(params, 'password_confirmation')) return invalid('两次输入的密码不一致')
    // Hashed before the code is used, so that no wait falls between spending the code, checking
    // the number and creating the account.
    const hash = await hashPassword(password)
    const proof = useCode(world, 'register', { key: params.text('cache_key') }, params.text('verify_code'))
    if ('refused' in proof) return invalid(proof.refused)
    // The number was free when the captcha was drawn, but may have been registered since.
    if (accountOfMobile(world, proof.mobile)) return invalid('电话 已经存在。')
    createAccount(world, proof.mobile, { password: hash })
    return ok(null, { message: '注册成功' })
  }),

  get(
    '/user',
    signedIn(({ world, userId }) => {
      const account = accountOf(world, userId)
      return account ? ok(userInfoOf(account)) : refuse('账号不存在')
    }),
  ),

  get(
    '/logout',
    signedIn(({ world, token }) => {
      // Given only the token of this request, not the member's id.
      revokeToken(world, token)
      return ok()
    }),
  ),
]
