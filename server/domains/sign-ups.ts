import { get, post, signedIn, type Call, type Endpoint } from '../frame/endpoints'
import { ok, refuse } from '../frame/reply'
import { accountOf, redeemer } from '../records/accounts'
import { signUps, type SignUp } from '../records/sign-ups'
import { dateText, day } from '../records/times'
import type { World } from '../world'

/** The sign-up if this person may redeem its code, else the reason why not. */
function redeemable({ world, userId, params }: Call): SignUp | string {
  const person = accountOf(world, userId)
  if (person?.type !== redeemer) return '您没有核销权限'
  const signUp = signUps(world).find(params.number('activity_id'))
  if (signUp?.company_id !== person.company_id) return '未找到本机构的核销码'
  return signUp.used ? '该核销码已使用' : signUp
}

const detail = (world: World, { id, title, image, user_id, code }: SignUp) => {
  const visitor = accountOf(world, user_id)
  return {
    activity_id: id,
    activity_code: code,
    activity_companys: {
      image_url: image,
      title,
      use_start_date: dateText(world.startedAt - 2 * day),
      use_end_date: dateText(world.startedAt + 28 * day),
    },
    users: { name: visitor?.name ?? '', mobile: visitor?.mobile ?? '' },
  }
}

/** The counter's side of the clinics' events. */
export const signUpEndpoints: Endpoint[] = [
  get(
    '/activity_company/get_write',
    signedIn((call) => {
      const signUp = redeemable(call)
      return typeof signUp === 'string' ? refuse('Error', { status_code: { sms: signUp } }) : ok(detail(call.world, signUp), { message: 'Success' })
    }),
  ),
  post(
    '/activity_company/write_off',
    signedIn((call) => {
      const signUp = redeemable(call)
      if (typeof signUp === 'string') return refuse(signUp)
      if (signUp.code !== call.params.text('activity_code')) return refuse('核销码不正确')
      signUp.used = true
      return ok(null, { message: '验证成功' })
    }),
  ),
]
