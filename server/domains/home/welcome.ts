import { version as latest } from '../../../package.json' with { type: 'json' }
import { get, post } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { accountOf, allAccounts, briefUser } from '../../records/accounts'
import { canTakePack, giftPack } from '../../records/gift-pack'
import { hasNewUserGift } from '../../records/new-user-gift'
import { day } from '../../records/times'
import type { World } from '../../world'

/** Guests are new to the app as well, as far as anybody knows. */
const isNew = (world: World, userId: number, days: number) => {
  const account = accountOf(world, userId)
  return !account || world.now() - account.created_at < days * day
}

const numbers = (version: string) => version.split('.').map(Number)

/** Whether `version` comes before `other`, comparing only so many of their numbers. */
function isOlder(version: string, other: string, parts = 3): boolean {
  const [one, two] = [numbers(version), numbers(other)]
  for (let index = 0; index < parts; index++) {
    const difference = (one[index] ?? 0) - (two[index] ?? 0)
    if (difference) return difference < 0
  }
  return false
}

const nothing = { is_show: false, image: '', url: '', title: '' }
const giftIcon = { is_show: true, image: 'ad/gift.png', url: `/pagesA/gift-pack/gift-pack?couponId=${giftPack.id}`, title: giftPack.name }
const wheelIcon = { is_show: true, image: 'ad/wheel.png', url: '/pages/index/raffle?id=1', title: '每日转一转' }
const serviceIcon = { is_show: true, image: 'ad/headset.png', url: '/pages/notice/chat', title: '在线客服' }
/** Here people can walk into the office. */
const homeCity = 350200

const minutesAgo = [3, 8, 12, 21, 34, 47]

export const welcome = [
  /** `data.code` 0: greet as a new user, until the gift that the greeting speaks of is taken. */
  get('/mall/register', ({ world, userId }) => ok({ code: isNew(world, userId, 7) && !hasNewUserGift(world, userId) ? 0 : 1 })),

  get('/giftpackage/home', ({ world, userId }) => ok(canTakePack(world, userId) ? { id: giftPack.id, image_url: `gift-pack/${giftPack.id}.png` } : null)),

  /** An app of an older generation can't go on without the update. */
  post('/version/get', ({ params }) => {
    const running = params.text('appVersion', latest)
    return ok({ update_status: isOlder(running, latest) ? 1 : 0, stronger_status: isOlder(running, latest, 1) ? 1 : 0 })
  }),

  get('/get_float_window', ({ world, userId }) => ok(canTakePack(world, userId) ? giftIcon : wheelIcon)),
  get('/get_global_window', ({ params }) => ok([0, homeCity].includes(params.number('city_id', homeCity)) ? nothing : serviceIcon)),

  get('/article/lastUser', ({ world }) =>
    ok(
      allAccounts(world)
        .slice(4, 4 + minutesAgo.length)
        .map((account, index) => ({ avatar: briefUser(account).avatar, lasted_at_text: `${minutesAgo[index]}分钟前来过` })),
    ),
  ),
]
