import type { UserInfo } from '@/api/types/accounts'
import type { Params } from '../frame/params'
import { areaList } from '@vant/area-data'
import users from '../content/users.json' with { type: 'json' }
import { seededPasswordHash, type PasswordHash } from '../frame/passwords'
import { perWorld, type World } from '../world'
import { userPicture } from './pictures'
import { daysAgo } from './times'

/** Where somebody lives; empty while nobody said so. */
export interface Region {
  province_id: number | ''
  city_id: number | ''
  city_name: string
}

export interface Account {
  id: number
  name: string
  /** A path under the image base, or a full web address. */
  avatar: string | null
  mobile: string
  /** Empty while no password is set. */
  password: PasswordHash
  /** 0 member, 2 redeems vouchers, 3 self-media. */
  type: number
  is_partner: number
  life_beauty_user: number
  video_status: number
  /** The clinic that someone of type 2 works for. */
  company_id: number
  info: Region & { sex: number; birthday: string; desc: string }
  /** Milliseconds. */
  created_at: number
  leaving: boolean
}

/** Accounts of this type stand at a clinic's counter. */
export const redeemer = 2

/** These publish. */
export const selfMedia = 3

const people = perWorld((world) => {
  const byId = new Map<number, Account>()
  for (const { days_ago, info, ...user } of users) {
    byId.set(user.id, {
      company_id: 0,
      ...user,
      avatar: userPicture({ id: user.id, info }),
      password: seededPasswordHash(),
      video_status: 0,
      info: { ...info, ...regionOf(info.city_id) },
      created_at: daysAgo(world, days_ago),
      leaving: false,
    })
  }
  return byId
})

/** The region that a national city code names. */
export function regionOf(cityId: number): Region {
  const name = areaList.city_list[cityId]
  return name ? { province_id: Math.floor(cityId / 10_000) * 10_000, city_id: cityId, city_name: name } : { province_id: '', city_id: '', city_name: '' }
}

/** The region in a form. Every call carries the phone's own city: only one that comes with its province is the person's. */
export const regionIn = (params: Params<'province_id'>): Region => regionOf(params.number('province_id') && params.number('city_id'))

export const accountOf = (world: World, userId: number): Account | undefined => people(world).get(userId)

export const allAccounts = (world: World): Account[] => [...people(world).values()]

export const accountOfMobile = (world: World, mobile: string): Account | undefined =>
  mobile ? allAccounts(world).find((account) => account.mobile === mobile) : undefined

type Beginnings = Partial<Pick<Account, 'name' | 'avatar' | 'password'>>

export function createAccount(world: World, mobile: string, { name, avatar = null, password = '' }: Beginnings = {}): Account {
  const id = Math.max(...people(world).keys()) + 1
  const account: Account = {
    id,
    name: name || `用户${mobile.slice(-4)}`,
    avatar,
    mobile,
    password,
    type: 0,
    is_partner: 0,
    life_beauty_user: 0,
    video_status: 0,
    company_id: 0,
    info: { sex: 0, birthday: '', desc: '', province_id: '', city_id: '', city_name: '' },
    created_at: world.now(),
    leaving: false,
  }
  people(world).set(id, account)
  return account
}

/** The account of a number that was just proved, made when there is none yet. */
export const accountFor = (world: World, mobile: string, beginnings?: Beginnings): Account =>
  accountOfMobile(world, mobile) ?? createAccount(world, mobile, beginnings)

/** What an account's own user may read of it. */
export const userInfoOf = ({ id, name, avatar, mobile, password, info }: Account): UserInfo => ({
  id,
  name,
  avatar: avatar ?? '',
  mobile,
  has_pwd: password ? 1 : 0,
  info: { ...info },
})

/** What everybody may read of it, as it stands beside posts, comments and messages. */
export const briefUser = ({ id, name, avatar, type }: Account) => ({ id, name, avatar: avatar ?? '', type })

export const isMobile = (text: string) => /^1[3456789]\d{9}$/.test(text)
