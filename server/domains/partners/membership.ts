/*
 * Makes members into partners and keeps their profiles. The first complete profile creates the
 * partner and starts a review, whose outcome arrives later through a callback and settles
 * `is_enable`; further profiles update the same record. Until a partner exists, the profile form
 * is filled from the account. The routes for the inviter and the agreement work without a login.
 */
import type { ProfileFields } from '@/api/types/partner'
import { get, post, signedIn } from '../../frame/endpoints'
import type { Params, Read } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { accountOf, regionIn } from '../../records/accounts'
import { addPartner, partnerBehind, partnerOf, type Partner, type PartnerProfile } from '../../records/partners'
import { askForReview } from '../../records/reviews'
import type { World } from '../../world'
import { agreement } from './agreement'

/**
 * `satisfies` checks the fields against both the stored profile and the API's type. The name is
 * read separately by the routes, and the mobile number comes from the account.
 */
const profileIn = (params: Params<keyof ProfileFields>) =>
  ({
    true_name: params.text('true_name'),
    sex: params.number('sex'),
    age: params.text('age'),
    birthday: params.text('birthday'),
    wx_num: params.text('wx_num'),
    qq_num: params.text('qq_num'),
    ...regionIn(params),
    address: params.text('address'),
    job: params.text('job'),
  }) satisfies PartnerProfile & Read<Omit<ProfileFields, 'name' | 'mobile'>>

/**
 * qq_num, address and the province may stay empty. `sex` is checked apart because only 1 and 2
 * will do.
 */
const isComplete = ({ true_name, sex, age, birthday, wx_num, city_id, job }: PartnerProfile, name: string) =>
  [true_name, age, birthday, wx_num, city_id, job, name].every(Boolean) && [1, 2].includes(sex)

function review(world: World, partner: Partner) {
  // The pending state is set before the review is asked for, so the callback has the last word
  // even if it runs at once.
  partner.is_enable = 2
  askForReview(world, (refusal) => (partner.is_enable = refusal ? 0 : 1))
}

export const membershipEndpoints = [
  /** Guests read who invites them before they log in. */
  get('/parent/info', ({ world, userId, params }) => {
    const found = partnerBehind(world, params.text('invite_code'))
    if (!found) return refuse('邀请码无效')
    const { name, avatar, invite_code, id } = found
    return ok({ name, avatar, invite_code, is_self: Number(id === userId) })
  }),
  get('/partner/get_agreement', () => ok({ note: { title: 'Lumivey城市合伙人合作协议', content: agreement } })),

  get(
    '/partner/get_info',
    signedIn(({ world, userId }) => {
      const account = accountOf(world, userId)
      const partner = partnerOf(world, userId)
      const { sex = 0, birthday = '', province_id = '', city_id = '', city_name = '' } = account?.info ?? {}
      const empty = { true_name: '', sex, age: '', birthday, wx_num: '', qq_num: '', province_id, city_id, city_name, address: '', job: '' }
      // A stored profile replaces the defaults as a whole; its empty fields aren't filled from the
      // account, except that an empty city name shows as a dash.
      const profile = partner?.profile ?? empty
      return ok({ ...profile, city_name: profile.city_name || '-', name: partner?.name ?? account?.name ?? '', mobile: account?.mobile ?? '' })
    }),
  ),

  /** The first complete profile makes a member a partner. */
  post(
    '/partner/set_info',
    signedIn(({ world, userId, params }) => {
      const profile = profileIn(params)
      const name = params.text('name')
      if (!isComplete(profile, name)) return refuse('请完善资料')
      const partner = partnerOf(world, userId)
      if (!partner) {
        const inviter = partnerBehind(world, params.text('invite_code'))
        // An unknown invite code or the member's own doesn't stop the application; the partner is
        // stored with inviter 0.
        review(world, addPartner(world, userId, inviter && inviter.id !== userId ? inviter.id : 0, profile, name))
        return ok()
      }
      Object.assign(partner, { profile, name, is_audit: 1 })
      // Only a refused partner goes back to review. One who is approved or still under review
      // keeps that state when the profile changes.
      if (partner.is_enable === 0) review(world, partner)
      return ok()
    }),
  ),
  post(
    '/partner/set',
    signedIn(({ world, userId, params }) => {
      const partner = partnerOf(world, userId)
      if (!partner) return refuse('您还不是合伙人')
      if (!params.text('name')) return refuse('合伙人昵称不能为空')
      // An empty avatar keeps the present one, whereas an empty name was refused above.
      Object.assign(partner, { name: params.text('name'), avatar: params.text('avatar') || partner.avatar })
      return ok()
    }),
  ),
]
