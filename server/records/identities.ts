import { randomBytes } from 'node:crypto'
import { perWorld, type World } from '../world'
import { minute } from './times'

/** Whom social networks and phone carriers vouch for, by the tokens that they hand out. */

export type SocialProvider = 'weixin' | 'qq' | 'sinaweibo'

export interface SocialIdentity {
  type: SocialProvider
  open_id: string
  /** WeChat only. */
  unionid?: string
  name: string
  /** A path under the image base. */
  avatar: string
}

const issued = perWorld(() => ({
  identities: new Map<string, { identity: SocialIdentity; until: number }>(),
  oneTapNumbers: new Map<string, string>(),
}))

const secret = () => randomBytes(18).toString('base64url')

const newcomers: Record<string, { type: SocialProvider; name: string } | undefined> = {
  weixin: { type: 'weixin', name: '微信用户' },
  qq: { type: 'qq', name: 'QQ用户' },
  sinaweibo: { type: 'sinaweibo', name: '微博用户' },
}

export const socialPeople = [
  { id: 1, name: '晚风有点甜', avatar: 'avatar/social-1.jpg' },
  { id: 2, name: '柠檬不加冰', avatar: 'avatar/social-2.jpg' },
]

const tokenLife = 30 * minute

/** Somebody logs in at a social network: one of its people, or somebody new. */
export function identify(world: World, network: string, personId: number): (SocialIdentity & { provider_token: string }) | undefined {
  const newcomer = newcomers[network]
  if (!newcomer) return undefined
  const { type } = newcomer
  const person = socialPeople.find(({ id }) => id === personId)
  const mark = person?.id ?? secret()
  const identity: SocialIdentity = {
    type,
    open_id: `${type}-${mark}`,
    ...(type === 'weixin' && { unionid: `union-${mark}` }),
    name: person?.name ?? newcomer.name,
    avatar: person?.avatar ?? `avatar/${mark}.jpg`,
  }
  const provider_token = secret()
  issued(world).identities.set(provider_token, { identity, until: world.now() + tokenLife })
  return { ...identity, provider_token }
}

/** Whom the provider vouches for with this token, if it issued it. */
export function identityOfToken(world: World, token: string): SocialIdentity | undefined {
  const found = issued(world).identities.get(token)
  return found && found.until > world.now() ? found.identity : undefined
}

export function oneTapToken(world: World, mobile: string): string {
  const token = secret()
  issued(world).oneTapNumbers.set(token, mobile)
  return token
}

/** The number behind a one-tap token, or empty. A token is good for one use. */
export function numberOfOneTapToken(world: World, token: string): string {
  const { oneTapNumbers } = issued(world)
  const mobile = oneTapNumbers.get(token) ?? ''
  oneTapNumbers.delete(token)
  return mobile
}
