/*
 * Serves the invitations: the inviter's overview, the lists of friends with what they brought, and
 * the registration through a link. Friends and rewards come from the records, and a reward is
 * either credited or still pending, which decides the sum and the list it belongs to. Both ways to
 * register share `register`, which proves the number by its code and binds only accounts it has
 * just made. They differ in what happens to a number that has an account.
 */
import type { InvitedFriend } from '@/api/types/points'
import points from '../../content/points.json' with { type: 'json' }
import { get, post, signedIn, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { accountOf, accountOfMobile, createAccount, type Account } from '../../records/accounts'
import { dewbitOf } from '../../records/dewbit'
import { bindInviter, friendsOf, inviteCodeOf, inviterBehind, rewardsFrom, type FriendReward, type Invitation } from '../../records/invitations'
import { yuan } from '../../records/money'
import { ordersOf, paidFor, state, stateOf, type Order } from '../../records/orders'
import { useCode } from '../../records/sms-codes'
import { dateText, dateTimeText, day } from '../../records/times'
import { perWorld, type World } from '../../world'
import { signIn } from '../accounts'
import { signedInToday } from './sign-in'

/**
 * Friends whose date in the chosen list is older than this are no longer listed, though the
 * overview still counts them.
 */
const timeToSee = 90 * day

const sumOf = (rewards: readonly FriendReward[]) => rewards.reduce((sum, { integral }) => sum + integral, 0)

/**
 * Splitting with `Array.from` keeps a first character whole that takes two code units. Without an
 * account or a name only the stars are left.
 */
const maskedName = (world: World, userId: number) => `${Array.from(accountOf(world, userId)?.name ?? '')[0] ?? ''}***`

/** In yuan, as a number: the app tells 0 apart. */
const spent = (orders: readonly Order[]) => Number(yuan(orders.reduce((sum, order) => sum + paidFor(order), 0)))

/**
 * For each `type` the app can ask for: whether a friend belongs in the list, and the time by which
 * it is sorted and cut off.
 */
const lists: Record<number, (world: World, friend: Invitation) => { shown: boolean; at: number }> = {
  1: (_, { at }) => ({ shown: true, at }),
  // Friends with at least one credited reward, dated by their latest visit, or by their arrival if
  // that is later.
  2: (world, friend) => ({
    shown: rewardsFrom(world, friend).some(({ credited }) => credited),
    at: Math.max(friend.arrived_at, ...ordersOf(world, friend.friend_id).map(({ used_at }) => used_at)),
  }),
  // Friends with a reward still pending, dated by the first of these. The 0 is there for friends
  // without one, who aren't shown anyway.
  3: (world, friend) => {
    const waiting = rewardsFrom(world, friend).filter(({ credited }) => !credited)
    return { shown: waiting.length > 0, at: waiting[0]?.at ?? 0 }
  },
}

/** A friend as all three lists show them; `at` is what the list is about. */
function friendRow(world: World, friend: Invitation, at: number): InvitedFriend {
  const rewards = rewardsFrom(world, friend)
  // The pending sum further down is the total less this one: with rewards of 50 credited and 200
  // pending it is 250 - 50 = 200.
  const credited = sumOf(rewards.filter((reward) => reward.credited))
  const orders = ordersOf(world, friend.friend_id)
  // Used orders make up the first amount and those in the paid state the second. Ten Dewbit are
  // shown as one yuan, so 250 become "25".
  return {
    user_id: friend.friend_id,
    user_name_to_star: maskedName(world, friend.friend_id),
    created_at: dateTimeText(at),
    User_ok_order_amount_sum: spent(orders.filter(({ used_at }) => used_at)),
    user_ok_integral_sum: credited,
    user_ok_integral_to_rmb: String(credited / 10),
    User_init_order_amount_sum: spent(orders.filter((order) => stateOf(world, order) === state.paid)),
    user_init_integral_sum: sumOf(rewards) - credited,
  }
}

const registered = '该手机号已经注册'

/** The account behind the number that a code proves, made and bound to its inviter when there was none; a text says why not. */
function register({ world, params }: Call<'mobile' | 'user_code' | 'verify_code'>): Account | string {
  // The code is tried before anything is looked up or made, and the number used from here on is
  // the one it proves.
  const proof = useCode(world, 'confirm', { mobile: params.text('mobile') }, params.text('verify_code'))
  if ('refused' in proof) return proof.refused
  const known = accountOfMobile(world, proof.mobile)
  // An existing account is returned as it is and never bound, whatever invitation code came along.
  if (known) return known
  const account = createAccount(world, proof.mobile)
  const inviter = inviterBehind(world, params.text('user_code'))
  // An unknown invitation code doesn't stop the registration; the account is then made without an
  // inviter.
  if (inviter) bindInviter(world, account.id, inviter.id)
  return account
}

/** How often each inviter's link was opened: for the company, which plans its campaigns by it. */
const visits = perWorld(() => new Map<number, number>())

export const invitations = [
  get(
    '/myinvite/config',
    signedIn(({ world, userId }) => {
      // The overview works out all its sums anew from the friends and their rewards, so there is
      // no stored total to keep in step.
      const friends = friendsOf(world, userId)
      const rewards = friends.flatMap((friend) => rewardsFrom(world, friend))
      return ok({
        user_code: inviteCodeOf(userId),
        name: accountOf(world, userId)?.name ?? '',
        total_integral: dewbitOf(world, userId),
        sign_in: { signIn: { code: Number(signedInToday(world, userId)) } },
        today_invite: friends.filter(({ at }) => dateText(at) === dateText(world.now())).length,
        user_num: friends.length,
        total_Ok_integral: sumOf(rewards.filter(({ credited }) => credited)),
        total_init_integral: sumOf(rewards.filter(({ credited }) => !credited)),
      })
    }),
  ),

  get('/myinvite/eventinfo', () => ok({ friendBuy: points.invite.friendBuy, invite: points.invite.invite })),
  get('/myinvite/carousel', () => ok(points.invite.ticker)),

  get(
    '/myinvite/userlist',
    signedIn(({ world, userId, params }) => {
      // An unknown type shows the first list, which has all friends.
      const list = lists[params.number('type')] ?? lists[1]!
      // The date of the list is worked out once here, then used to filter, to sort and to fill the
      // row. Sorting has to come before paging, or only the friends within a page would be in
      // order.
      const rows = friendsOf(world, userId)
        .map((friend) => ({ friend, ...list(world, friend) }))
        .filter(({ shown, at }) => shown && at > world.now() - timeToSee)
        .toSorted((one, other) => other.at - one.at)
      const page = pageOf(rows, params)
      return pagedInside(withRows(page, ({ friend, at }) => friendRow(world, friend, at)))
    }),
  ),

  /** What one friend brought. Other people's friends are nobody's business. */
  get(
    '/myinvite/userinvitelist',
    signedIn(({ world, userId, params }) => {
      // Looked up among the caller's own friends, so the id of anybody else's friend is refused
      // like one that doesn't exist.
      const friend = friendsOf(world, userId).find(({ friend_id }) => friend_id === params.number('user_id'))
      if (!friend) return refuse('该用户不是您的好友')
      // Only credited rewards are listed. The sum below is taken over all of them, not just over
      // the page that is shown.
      const rewards = rewardsFrom(world, friend).filter(({ credited }) => credited)
      const { rows, ...paging } = pageOf(rewards, params, 20)
      return ok({
        ...paging,
        user: { name: maskedName(world, friend.friend_id) },
        sum: sumOf(rewards),
        data: rows.map(({ source, integral, at }) => ({ source, integral, created_at: dateTimeText(at) })),
      })
    }),
  ),

  get('/myinvite/code2user', ({ world, params }) => {
    const inviter = inviterBehind(world, params.text('user_code'))
    return inviter ? ok({ name: inviter.name }) : refuse('邀请码无效')
  }),

  get('/myinvite/statistics', ({ world, params }) => {
    const inviter = inviterBehind(world, params.text('user_code'))
    // The first visit starts from 0. A code that belongs to nobody counts nothing, yet the reply
    // is the same.
    if (inviter) visits(world).set(inviter.id, (visits(world).get(inviter.id) ?? 0) + 1)
    return ok()
  }),

  post('/myinvite/register', (call) => {
    // Before the code is looked at: it would be used up
    if (accountOfMobile(call.world, call.params.text('mobile'))) return refuse(registered)
    // A text is the reason for a refusal, an account means success. The caller gets no login from
    // this endpoint, just the message.
    const made = register(call)
    return typeof made === 'string' ? refuse(made) : ok(null, { message: '注册成功' })
  }),

  /** The same for a page that goes on in the app: who has an account already is logged in as well, and stays nobody's friend. */
  post('/myinvite/inviteregister', (call) => {
    // No check for a known number comes first here, so `register` may return an account that
    // existed before, and `signIn` treats it like a new one.
    const made = register(call)
    return typeof made === 'string' ? refuse(made) : signIn(call.world, made)
  }),
]
