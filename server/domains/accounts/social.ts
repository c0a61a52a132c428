/*
 * Lets people sign in through a social provider or the carrier's one-tap token, and lets a member
 * bind, list and drop social identities. A provider token is turned into an identity first; the
 * bindings then lead from that identity to a user id, and signIn takes over from there. An
 * identity without an account gets code 304 from /thirdLogin, after which /oneKeyBinding can prove
 * a phone number, take the account for it and tie the two together. Both ways of binding go
 * through bind, which guards the list against duplicates.
 */
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountFor, accountOf } from '../../records/accounts'
import { type SocialProvider, identityOfToken, numberOfOneTapToken } from '../../records/identities'
import { useCode } from '../../records/sms-codes'
import { perWorld, type World } from '../../world'
import { signIn } from './signing-in'

/**
 * Type and open id together are the key: the same open id under another type is another binding.
 */
interface Binding {
  type: SocialProvider
  open_id: string
  /** The nickname at the provider. */
  name: string
  userId: number
}

/**
 * /untyingThird replaces the array in all, so read it through bindings(world) at each use; a
 * reference kept from before would be out of date.
 */
const bindings = perWorld(() => ({
  all: [
    { type: 'weixin', open_id: 'weixin-1', name: '小满', userId: 1 },
    { type: 'qq', open_id: 'qq-1', name: '小满', userId: 1 },
  ] as Binding[],
  /** Whether the app shows one-tap and social login at all. */
  offered: process.env.THIRD_PARTY_LOGIN !== '0',
}))

const providerNames: Record<SocialProvider, string> = { weixin: '微信', qq: 'QQ', sinaweibo: '微博' }
const expired = '授权已失效，请重新授权'

/** An open id is no secret: only the provider's own token shows who is calling. */
function identityOf({ world, params }: Call<'open_id' | 'provider_token' | 'type'>) {
  // The token has to yield the very type and open id that the request names. A qq token sent with
  // type weixin gives undefined, just as an unknown token does.
  const identity = identityOfToken(world, params.text('provider_token'))
  return identity && identity.type === params.text('type') && identity.open_id === params.text('open_id') ? identity : undefined
}

const bindingOf = (world: World, { type, open_id }: Pick<Binding, 'type' | 'open_id'>) =>
  bindings(world).all.find((binding) => binding.type === type && binding.open_id === open_id)

/** Binds unless one of the two is taken; says so in words. */
function bind(world: World, userId: number, { type, open_id, name }: Omit<Binding, 'userId'>): string {
  const provider = providerNames[type]
  // The owner is checked first, so that binding an identity again to its own user succeeds without
  // adding a second row. An empty string means that the binding stands.
  const owner = bindingOf(world, { type, open_id })?.userId
  if (owner === userId) return ''
  if (owner) return `该${provider}账号已绑定其他用户`
  // A user holds at most one identity of each type: user 1, who starts with weixin-1, is refused a
  // second weixin but can still add a sinaweibo one.
  if (bindings(world).all.some((binding) => binding.userId === userId && binding.type === type)) return `该手机号已绑定其他${provider}账号`
  bindings(world).all.push({ type, open_id, name, userId })
  return ''
}

export const social = [
  /** Asked by guests and after a lost session: it must never say that the session is not valid. */
  get('/third_party_login', ({ world }) => ok(bindings(world).offered ? 1 : 0)),

  post('/thirdLogin', (call) => {
    const identity = identityOf(call)
    if (!identity) return refuse(expired)
    // Without a binding the lookup runs with id 0, so a missing binding and a missing account end
    // alike in code 304.
    const account = accountOf(call.world, bindingOf(call.world, identity)?.userId ?? 0)
    return account ? signIn(call.world, account) : { code: 304, message: '请先绑定手机号', data: null }
  }),

  post('/oneKeyLogin', ({ world, params }) => {
    const mobile = numberOfOneTapToken(world, params.text('token'))
    return mobile ? signIn(world, accountFor(world, mobile)) : refuse('本机号码认证失败')
  }),

  /** The number is proved by an SMS code or by the carrier. */
  post('/oneKeyBinding', (call) => {
    const { world, params } = call
    const identity = identityOf(call)
    if (!identity) return refuse(expired)

    // Both ways give an object with a mobile. A refused code brings its own words, while a token
    // that proves nothing leaves mobile empty, hence the two checks that follow.
    const proof = params.has('verify_code')
      ? useCode(world, 'confirm', { mobile: params.text('mobile') }, params.text('verify_code'))
      : { mobile: numberOfOneTapToken(world, params.text('token')) }
    if ('refused' in proof) return refuse(proof.refused)
    if (!proof.mobile) return refuse('本机号码认证失败')

    // The account has to exist before bind runs, because the binding stores its id.
    const account = accountFor(world, proof.mobile, { name: identity.name, avatar: identity.avatar })
    const taken = bind(world, account.id, identity)
    return taken ? refuse(taken) : signIn(world, account)
  }),

  get(
    '/user/bindingInfo',
    signedIn(({ world, userId }) =>
      ok(
        bindings(world)
          .all.filter((binding) => binding.userId === userId)
          .map(({ type, name }) => ({ type: type === 'sinaweibo' ? ('weibo' as const) : type, name })),
      ),
    ),
  ),

  post(
    '/bindingThird',
    signedIn((call) => {
      const identity = identityOf(call)
      const fault = identity ? bind(call.world, call.userId, identity) : expired
      return fault ? refuse(fault) : ok(null, { message: '绑定成功' })
    }),
  ),

  post(
    '/untyingThird',
    signedIn(({ world, userId, params }) => {
      const memory = bindings(world)
      // Keeps all rows but the user's own of this type; an unchanged length means there was
      // nothing to drop. With the two starting rows, user 1 asking for qq leaves one, while asking
      // for sinaweibo leaves both and is refused.
      const left = memory.all.filter((binding) => binding.userId !== userId || binding.type !== params.text('type'))
      if (left.length === memory.all.length) return refuse('尚未绑定该账号')
      memory.all = left
      return ok(null, { message: '解绑成功' })
    }),
  ),
]
