/*
 * Lets members change their own number, password and profile, reset a forgotten password and apply
 * to leave. `own` turns a signed-in call into one that carries the account record, and the
 * handlers write to that record directly, with no separate step to save. Form checks come first
 * and the SMS code is used after them, so a mistyped field doesn't cost the code. A new password
 * also ends sessions.
 */
import type { CallName } from '@/api/contract'
import { post, signedIn, type Answer, type Answering, type Call, type Handler } from '../../frame/endpoints'
import { hashPassword, passwordFault, passwordFits } from '../../frame/passwords'
import { ok, refuse } from '../../frame/reply'
import { revokeAllOf } from '../../frame/sessions'
import { accountOf, accountOfMobile, isMobile, regionOf, userInfoOf, type Account } from '../../records/accounts'
import { useCode } from '../../records/sms-codes'
import { countWrongPassword, forgetWrongPasswords, mustWait, waitMessage } from './guesses'
import { passwordIn } from './signing-in'

/**
 * `Field` names the parameters that a handler may read, on top of the account that `own` adds.
 */
type OwnCall<Field extends string = never> = Call<Field> & { account: Account }

/** A call about the caller's own account. */
const own = <Name extends CallName>(handler: Answering<Name, { account: Account }>): Handler<Name> =>
  signedIn<Name>((call) => {
    // A valid session alone doesn't prove that the account is found, so both are checked before a
    // handler runs.
    const account = accountOf(call.world, call.userId)
    return account ? handler({ ...call, account }) : refuse('账号不存在')
  })

/** This form's refusals come as a list of texts. */
const refuseForm = (text: string) => refuse(text, { message: [text] })

async function setByCode({ world, params, account, token }: OwnCall<'mobile' | 'verifyCode'>): Promise<Answer<'POST /password/set'>> {
  const password = passwordIn(params)
  const fault = passwordFault(password)
  if (fault) return refuse(fault)
  // The code must go to the number the account already has. Proving some other phone gives no
  // right over this password.
  if (params.text('mobile') !== account.mobile) return refuse('请使用账号绑定的手机号')
  const proof = useCode(world, 'confirm', { mobile: account.mobile }, params.text('verifyCode'))
  if ('refused' in proof) return refuse(proof.refused)
  account.password = await hashPassword(password)
  // The token in use is passed along to be spared, so the member stays signed in here while other
  // sessions end.
  revokeAllOf(world, account.id, token)
  return ok(null, { message: '设置成功' })
}

async function setByOldPassword({ world, params, account, token }: OwnCall): Promise<Answer<'POST /password/set'>> {
  const password = passwordIn(params)
  const fault = passwordFault(password)
  if (fault) return refuseForm(fault)
  if (password !== passwordIn(params, 'password_confirmation')) return refuseForm('两次输入的新密码不一致')
  // The count is kept by phone number and shared with `/login`, so misses there also block this
  // form, and the other way round.
  if (mustWait(world, account.mobile)) return refuseForm(waitMessage)
  if (!(await passwordFits(passwordIn(params, 'old_password'), account.password))) {
    countWrongPassword(world, account.mobile)
    return refuseForm('旧密码不正确')
  }
  forgetWrongPasswords(world, account.mobile)
  account.password = await hashPassword(password)
  revokeAllOf(world, account.id, token)
  return ok(null, { message: '密码修改成功' })
}

function setProfile({ params, account }: OwnCall<'avatar' | 'birthday' | 'desc' | 'name' | 'sex'>): Answer<'POST /userinfo/set'> {
  const name = params.text('name', account.name)
  if (!name) return refuse('昵称不能为空')
  // Spreading counts code points, so an emoji that `length` counts as two is one character here.
  if ([...name].length > 12) return refuse('昵称最多12个字符')
  const desc = params.text('desc', account.info.desc)
  if ([...desc].length > 60) return refuse('签名最多60个字符')

  // Nothing is written until both texts have passed, so a refusal leaves the profile untouched.
  account.name = name
  // An empty avatar keeps the present picture, whereas an empty `desc` clears the signature.
  account.avatar = params.text('avatar') || account.avatar
  account.info = {
    sex: params.number('sex', account.info.sex),
    birthday: params.text('birthday', account.info.birthday).slice(0, 20),
    desc,
    ...regionOf(homeCity(params.number('city_id'), account)),
  }
  return ok(userInfoOf(account), { message: '保存成功' })
}

/**
 * Without a chosen city the id is 0, and the present city is kept.
 */
const homeCity = (chosen: number, { info }: Account) => chosen || Number(info.city_id)

export const ownAccount = [
  post('/mobile/exist', ({ world, params }) => {
    const mobile = params.text('mobile')
    // Code 2 sets a malformed number apart from one that is merely not registered.
    if (!isMobile(mobile)) return refuse('手机号格式有误', { code: 2 })
    return accountOfMobile(world, mobile) ? ok(null, { message: '该手机号已注册' }) : refuse('该手机号尚未注册')
  }),

  post(
    '/mobile/set',
    own(({ world, params, account }) => {
      const mobile = params.text('mobile')
      if (!isMobile(mobile)) return refuse('手机号格式有误')
      if (mobile === account.mobile) return refuse('该手机号已是当前绑定的号码')
      const proof = useCode(world, 'confirm', { mobile }, params.text('verifyCode'))
      if ('refused' in proof) return refuse(proof.refused)
      // Asked only after the code has proved the number. Nothing is awaited between this check and
      // the write below, so no other request can take the number in between.
      if (accountOfMobile(world, mobile)) return refuse('该手机号已绑定其他账号')
      account.mobile = mobile
      return ok(userInfoOf(account), { message: '绑定成功' })
    }),
  ),

  post(
    '/password/set',
    own((call) => (call.params.number('type') === 2 ? setByOldPassword(call) : setByCode(call))),
  ),

  post('/password/retrieve', async ({ world, params }) => {
    const password = passwordIn(params)
    const fault = passwordFault(password)
    if (fault) return refuse(fault)
    // Hashing is the slow, awaited step and comes before the code is used. From there on, using
    // the code, finding the account and storing the hash happen without a pause.
    const hash = await hashPassword(password)
    const proof = useCode(world, 'confirm', { mobile: params.text('mobile') }, params.text('verifyCode'))
    if ('refused' in proof) return refuse(proof.refused)
    const account = accountOfMobile(world, proof.mobile)
    if (!account) return refuse('该手机号尚未注册')
    account.password = hash
    // Otherwise a member who had guessed too often would still have to wait with the new password.
    forgetWrongPasswords(world, account.mobile)
    // No token is spared here: whoever resets a password has to log in again everywhere.
    revokeAllOf(world, account.id)
    return ok(null, { message: '密码重置成功，请重新登录' })
  }),

  post('/userinfo/set', own(setProfile)),

  post(
    '/user/logout_apply',
    own(({ account }) => {
      // Applying only sets this mark, and a second application is refused while it stands.
      if (account.leaving) return refuse('您已提交过注销申请，请耐心等待')
      account.leaving = true
      return ok(null, { message: '申请已提交' })
    }),
  ),
]
