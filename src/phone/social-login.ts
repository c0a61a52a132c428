import { askService } from './simulated/services'
import { choose } from './simulated/sheet'

export type SocialProvider = 'weixin' | 'qq' | 'sinaweibo'

/** Whom a social network says that the person is. */
export interface SocialIdentity {
  type: SocialProvider
  open_id: string
  /** WeChat only. */
  unionid?: string
  name: string
  /** Full address. */
  avatar: string
  /** The provider's own authorisation token: the server checks the identity with it. */
  provider_token: string
}

export type Authorise = (provider: SocialProvider) => Promise<SocialIdentity>

interface Person {
  id: number
  name: string
  avatar: string
}

const names: Record<SocialProvider, string> = { weixin: '微信登录', qq: 'QQ登录', sinaweibo: '微博登录' }
const pictureOf = (path: string) => new URL(`/image/${path}`, location.origin).href

const simulatedAuthorise: Authorise = async (type) => {
  const people = await askService<Person[]>('people')
  const { choice } = await choose({
    title: names[type],
    text: '选择要登录的账号',
    options: [
      ...people.map(({ id, name, avatar }) => ({ value: String(id), text: name, picture: pictureOf(avatar) })),
      { value: 'new', text: '新用户', note: '每次都是没有登录过的账号', picture: pictureOf('avatar/new.jpg') },
    ],
    buttons: [
      { value: 'failure', text: '授权失败' },
      { value: 'cancel', text: '取消' },
    ],
  })
  if (choice === 'failure' || choice === 'cancel') throw new Error(choice)
  const identity = await askService<SocialIdentity>('identity', { type, person: choice })
  return { ...identity, avatar: pictureOf(identity.avatar) }
}

/** Asks the provider who the person is. Rejects when that failed or the person said no. */
export const authorise: Authorise = (provider) => (window.LumiveyShell?.authorise ?? simulatedAuthorise)(provider)
