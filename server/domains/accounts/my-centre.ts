/*
 * Answers the calls of the member's own page: the account with its counters, the adverts, the app
 * version and the switch for targeted adverts. The switch is stored as the set of those who turned
 * it off, and the rest is read from accounts, counters and bundled JSON.
 */
import { version } from '../../../package.json' with { type: 'json' }
import points from '../../content/points.json' with { type: 'json' }
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { accountOf } from '../../records/accounts'
import { centreCounts } from '../../records/counters'
import { perWorld } from '../../world'

/**
 * One advert slot holding a list with a single item.
 */
const ad = (image: string, title: string, description: string, url: string) => ({
  is_audit: 1,
  items: [{ image: `member/${image}.png`, title, description, url }],
})

/** Who is a partner already has nothing to join. */
const partnerAd = (url: string) => ad('partners', '城市合伙人', '推荐客户到店，佣金月结', url)

const memberAds = {
  Member_Ad: ad('day', '会员日', '', ''),
  Member_A: ad('gift', '邀请有礼', `每邀一位好友得 ${points.invite.invite.integral} Dewbit`, '/pagesA/task-center/invite-friends'),
  Member_B: partnerAd('/pagesB/partner/join'),
  Member_C: ad('coins', 'Dewbit商城', '护理好物 0 元兑换', '/pagesA/shopping/index'),
  Member_D: ad('receipt', '消费返现', '上传凭证补登 Dewbit', '/pagesA/replenish/index'),
}

/** Who does not want adverts chosen for them. */
const untargeted = perWorld(() => new Set<number>())

export const myCentre = [
  get(
    '/my/index',
    signedIn(({ world, userId }) => {
      const account = accountOf(world, userId)
      if (!account) return refuse('账号不存在')
      // Fields are picked one by one because the account record also holds the password hash.
      const { id, type, mobile, video_status, is_partner, life_beauty_user } = account
      return ok({ id, type, mobile, video_status, is_partner, life_beauty_user, ...centreCounts(world, userId) })
    }),
  ),

  get('/my/ad_my_lists', ({ world, userId }) => {
    // Whoever has no account counts as no partner and sees the invitation to join.
    const isPartner = accountOf(world, userId)?.is_partner === 1
    // The spread makes a copy, so the shared `memberAds` stays as it is for others. `Member_B`
    // must come after it to win.
    return ok(isPartner ? { ...memberAds, Member_B: partnerAd('/pagesB/partner/index') } : memberAds)
  }),
  get('/my/check_version', () => ok({ newV: version })),

  /** The home tab asks for guests too: it must never say that the session is not valid. */
  get('/set_up/get_orientation', ({ world, userId }) => ok(untargeted(world).has(userId) ? 0 : 1)),
  post(
    '/set_up/orientation',
    signedIn(({ world, userId, params }) => {
      // Type 0 enters the member in the set and any other number takes them out, so a member who
      // never chose reads as 1.
      if (params.number('type')) untargeted(world).delete(userId)
      else untargeted(world).add(userId)
      return ok(null, { message: '操作成功' })
    }),
  ),
]
