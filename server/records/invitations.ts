import points from '../content/points.json' with { type: 'json' }
import { doAt, perWorld, type World } from '../world'
import { accountOf } from './accounts'
import { bookDewbit, countEarlier } from './dewbit'
import { cents } from './money'
import { notify } from './notifications'
import { ordersOf, paidFor, state, stateOf, whenUsed, type Order } from './orders'
import { day, daysAgo } from './times'

/** Somebody who registered through a member's link. Whose friend one is never changes. */
export interface Invitation {
  friend_id: number
  inviter_id: number
  /** Milliseconds, as all times here. */
  at: number
  /** When the friend first logged in; 0 for not yet. */
  arrived_at: number
}

/** What a friend brings the inviter, in Dewbit. */
export interface FriendReward {
  source: string
  integral: number
  at: number
  /** False while it is on its way. */
  credited: boolean
}

const { friendBuy, invite } = points.invite
/** After the friend's visit, so that nothing has to be taken back. */
const timeToCredit = 7 * day

const seeds: [inviter: number, friends: [id: number, days: number, arrived?: false][]][] = [
  [
    1,
    [
      [30, 118.3],
      [19, 84.2],
      [20, 71.6],
      [24, 62.4],
      [18, 55.1],
      [35, 47.4],
      [75, 13.3],
      [77, 0.02, false],
    ],
  ],
  [
    2,
    [
      [21, 19.5],
      [22, 8.4],
    ],
  ],
]

const invitations = perWorld(
  (world) =>
    new Map(
      seeds.flatMap(([inviter_id, friends]) =>
        friends.map(([friend_id, days, arrived = true]): [number, Invitation] => {
          const at = daysAgo(world, days)
          return [friend_id, { friend_id, inviter_id, at, arrived_at: arrived ? at : 0 }]
        }),
      ),
    ),
)

/** Newest first. */
export const friendsOf = (world: World, inviterId: number): Invitation[] =>
  [...invitations(world).values()].filter(({ inviter_id }) => inviter_id === inviterId).toSorted((one, other) => other.at - one.at)

/** Short enough to read out to a friend. */
export const inviteCodeOf = (userId: number) => (userId + 1_000_000).toString(36).toUpperCase()

/** Who stands behind a code; nobody behind one that was never given out. */
export const inviterBehind = (world: World, code: string) => accountOf(world, /^[\da-z]{4,6}$/i.test(code) ? Number.parseInt(code, 36) - 1_000_000 : 0)

/** For an account that was just made. */
export function bindInviter(world: World, friend_id: number, inviter_id: number) {
  if (!invitations(world).has(friend_id)) invitations(world).set(friend_id, { friend_id, inviter_id, at: world.now(), arrived_at: 0 })
}

/** Somebody logged in: for an invited friend's first time the inviter gets something. */
export function welcomeFriend(world: World, userId: number) {
  const invitation = invitations(world).get(userId)
  if (!invitation || invitation.arrived_at) return
  invitation.arrived_at = world.now()
  const reward = registration(invitation)
  bookDewbit(world, invitation.inviter_id, reward.integral, reward.source)
  tell(world, invitation, `登录了 Lumivey，${reward.integral} Dewbit 已入账。`)
}

const tell = (world: World, { inviter_id, friend_id }: Invitation, news: string) =>
  notify(world, inviter_id, {
    notification_type: 'invite',
    content: `你邀请的好友 ${accountOf(world, friend_id)?.name ?? ''} ${news}`,
    related_user_id: friend_id,
    redirect: '/pagesA/friend-list/friend-list',
  })

const registration = ({ at, arrived_at }: Invitation): FriendReward => ({
  source: '好友注册奖励',
  integral: invite.integral,
  at: arrived_at || at,
  credited: arrived_at > 0,
})

const purchase = { source: '好友首次消费奖励', integral: friendBuy.integral }
const earns = (order: Order) => paidFor(order) >= cents(friendBuy.amouts)

/** The first visit that cost enough. */
const firstVisit = (world: World, friendId: number) =>
  ordersOf(world, friendId)
    .filter((order) => order.used_at && earns(order))
    .toSorted((one, other) => one.used_at - other.used_at)[0]

function purchaseReward(world: World, friendId: number): FriendReward | undefined {
  const visit = firstVisit(world, friendId)
  if (visit) {
    const due = visit.used_at + timeToCredit
    return { ...purchase, at: Math.min(due, world.now()), credited: due <= world.now() }
  }
  const waiting = ordersOf(world, friendId).findLast((order) => stateOf(world, order) === state.paid && earns(order))
  return waiting && { ...purchase, at: waiting.taken_at, credited: false }
}

/** Newest first. */
export function rewardsFrom(world: World, friend: Invitation): FriendReward[] {
  const bought = purchaseReward(world, friend.friend_id)
  return bought ? [bought, registration(friend)] : [registration(friend)]
}

whenUsed((world, order) => {
  const invitation = invitations(world).get(order.user_id)
  if (!invitation || firstVisit(world, order.user_id) !== order) return
  doAt(world, order.used_at + timeToCredit, () => {
    bookDewbit(world, invitation.inviter_id, purchase.integral, purchase.source)
    tell(world, invitation, `完成首次到院，${purchase.integral} Dewbit 已入账。`)
  })
})

countEarlier((world) =>
  [...invitations(world).values()].flatMap((invitation) => {
    const { inviter_id: user_id, friend_id, arrived_at } = invitation
    const { source, integral, at } = registration(invitation)
    const visit = firstVisit(world, friend_id)
    return [
      ...(arrived_at ? [{ user_id, source, integral, at }] : []),
      ...(visit ? [{ user_id, ...purchase, at: visit.used_at + timeToCredit, since: visit.used_at }] : []),
    ]
  }),
)
