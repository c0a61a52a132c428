/*
 * Keeps each world's partners and the commissions they earn when their clients spend money at
 * clinics. The partners come from the content file, and addPartner puts new ones into the same
 * map. When an order is used, the callback given to whenUsed looks for the partner who registered
 * the buyer, then writes a spending and a pending commission that points to it. A timer runs
 * settle seven days later, and only a commission that it credits reaches the partner's wallet.
 */
import content from '../content/partner.json' with { type: 'json' }
import { doAt, perWorld, type World } from '../world'
import { accountOf, regionOf } from './accounts'
import { clientBook, orderStatus, seededPartner, type Person } from './client-book'
import { inviteCodeOf, inviterBehind } from './invitations'
import { cents, yuan } from './money'
import { notify } from './notifications'
import { clinic } from './offers'
import { whenUsed } from './orders'
import { verdict } from './reviews'
import { day, daysAgo } from './times'
import { bookIncome, walletOf } from './wallets'

export interface Partner {
  /**
   * The user's own id, which is also the key of the partner in the map.
   */
  id: number
  /**
   * Must be in capitals: partnerBehind compares it with the typed code in upper case.
   */
  invite_code: string
  /** Who invited them; bound once, 0 for nobody. */
  inviter_id: number
  /** 0 refused, 1 passed, 2 under review. */
  is_enable: number
  /** Who completed the profile is certified. */
  is_audit: number
  /** The name for clients. */
  name: string
  avatar: string
  profile: PartnerProfile
}

export interface PartnerProfile extends Person {
  true_name: string
  sex: number
}

export interface Commission {
  id: number
  partner_id: number
  customer_id: number
  /**
   * Id of a row among the client book's spendings; spendingOf looks it up.
   */
  spending_id: number
  /** Cents. */
  price: number
  /** 0 pending, 1 credited, 2 void. */
  is_settlement: number
  at: number
}

/** Whoever invited the seeded partner is none of the app's own people. */
export const seededInviter = content.profile.parent_name

const partners = perWorld((world) => {
  const { user_id, invite_code, name, is_audit, true_name, sex, age, birthday, wx_num, qq_num, city_id, address, job } = content.profile
  const profile = { true_name, sex, age: String(age), birthday, wx_num, qq_num, ...regionOf(city_id), address, job }
  const seeded: Partner = { id: user_id, invite_code, inviter_id: 0, is_enable: 1, is_audit, name, avatar: accountOf(world, user_id)?.avatar ?? '', profile }
  // Invited partners start as copies of the seeded one, so they are enabled too and share the
  // region, age and contacts of that profile. What would give the copy away is replaced or
  // emptied.
  const invited = content.partner_child.map(({ user_id: id }): Partner => {
    const account = accountOf(world, id)
    return {
      ...seeded,
      id,
      invite_code: inviteCodeOf(id),
      inviter_id: user_id,
      name: account?.name ?? '',
      avatar: account?.avatar ?? '',
      profile: { ...profile, true_name: '', job: '' },
    }
  })
  // If an id came twice, the later partner would take the place of the earlier one.
  return new Map([seeded, ...invited].map((partner) => [partner.id, partner]))
})

export const partnerOf = (world: World, userId: number): Partner | undefined => partners(world).get(userId)
/**
 * Asking for user 0 gives those whom nobody invited, as 0 is what their inviter_id holds.
 */
export const partnersInvitedBy = (world: World, userId: number): Partner[] => [...partners(world).values()].filter(({ inviter_id }) => inviter_id === userId)

/** The partner whom a code belongs to. */
export function partnerBehind(world: World, code: string): Partner | undefined {
  const typed = code.toUpperCase()
  // A partner's own code goes first. Otherwise inviterBehind names a user for the code, who counts
  // only if that user is a partner as well.
  return [...partners(world).values()].find(({ invite_code }) => invite_code === typed) ?? partnerOf(world, inviterBehind(world, typed)?.id ?? 0)
}

/**
 * Stores the application under review, so the partner earns nothing until is_enable becomes 1. A
 * second call for the same user replaces the whole record, inviter included.
 */
export function addPartner(world: World, userId: number, inviter_id: number, profile: PartnerProfile, name: string): Partner {
  const account = accountOf(world, userId)
  const partner: Partner = {
    id: userId,
    invite_code: inviteCodeOf(userId),
    inviter_id,
    is_enable: 2,
    is_audit: 1,
    name,
    avatar: account?.avatar ?? '',
    profile,
  }
  partners(world).set(userId, partner)
  // The account is marked at once, while is_enable is still 2. Without an account the partner is
  // stored all the same, with an empty avatar.
  if (account) account.is_partner = 1
  return partner
}

/** So long a client may ask for the money back. */
const timeToSettle = 7 * day

const commissions = perWorld((world) =>
  content.commissions.map(({ id, customer_id, consumption_id, commission_price, is_settlement, days_ago }) => {
    const at = daysAgo(world, days_ago)
    const commission: Commission = {
      id,
      partner_id: seededPartner,
      customer_id,
      spending_id: consumption_id,
      price: cents(commission_price),
      is_settlement,
      at,
    }
    // Only pending commissions get a timer. One from 3 days ago is settled 4 days from now; those
    // credited or void stay as the content has them.
    if (is_settlement === 0) doAt(world, at + timeToSettle, () => settle(world, commission))
    return commission
  }),
)

/** The twenty-fifth part of what a client spends at a clinic is the partner's. */
whenUsed((world, order) => {
  const { platform, name, price, seller } = order.offer
  const { clients, orders, spendings } = clientBook(world)
  const mobile = accountOf(world, order.user_id)?.mobile
  // Buyer and client are matched by telephone number, and only clients of partners who have passed
  // count. Offers of other platforms leave the list empty, so they bring no commission.
  const known = platform === clinic ? clients.all.filter((one) => one.telphone === mobile && partnerOf(world, one.partner_id)?.is_enable === 1) : []
  const [client, ...later] = known
  // Partners earn nothing on what they buy themselves. This return also comes before the notices
  // below, so the later partners hear nothing in that case.
  if (!client || client.partner_id === order.user_id) return
  // Others who registered the same person learn why they get nothing. Further entries of the
  // partner who does get the commission are passed over.
  for (const { partner_id, name } of later)
    if (partner_id !== client.partner_id)
      notify(world, partner_id, { notification_type: 'system', content: `你的客户 ${name} 已到院核销。TA 由其他合伙人先登记，佣金归先登记的合伙人。` })

  const at = world.now()
  // In cents, after the discount: a price of 100000 with a discount of 20000 leaves 80000, and the
  // partner's part is 3200.
  const spent = price - order.discount
  // One more than the highest id in use. The 0 covers an empty list, where the first id is then 1.
  const nextId = (rows: readonly { id: number }[]) => Math.max(0, ...rows.map(({ id }) => id)) + 1
  const spending = {
    id: nextId(spendings),
    customer_id: client.id,
    company_id: seller.id,
    created_at: at,
    orderdealmsg: [{ deal_project_third_name: name, deal_price: yuan(spent) }],
  }
  spendings.push(spending)
  // Takes the first intention of this client for this clinic that has not got as far as a deal;
  // one already dealt is left alone.
  const intention = orders.all.find((one) => one.customer_id === client.id && one.intention_organization === seller.id && one.status < orderStatus.dealt)
  // An arrival noted earlier is kept; only an empty one becomes the time of use.
  if (intention) Object.assign(intention, { status: orderStatus.dealt, arrival_at: intention.arrival_at || at })

  // The price is rounded to whole cents: 12340 spent gives 493.6, so 494.
  const commission: Commission = {
    id: nextId(commissions(world)),
    partner_id: client.partner_id,
    customer_id: client.id,
    spending_id: spending.id,
    price: Math.round(spent / 25),
    is_settlement: 0,
    at,
  }
  commissions(world).push(commission)
  // The timer holds the very object that is in the list, so what settle writes shows up in
  // commissionsOf.
  doAt(world, at + timeToSettle, () => settle(world, commission))
  notify(world, client.partner_id, {
    notification_type: 'partner',
    content: `你的客户 ${client.name} 已到院核销，佣金 ${yuan(commission.price)} 元待结算。`,
    redirect: '/pagesB/partner/commission-list',
  })
})

/**
 * The verdict is read when the time is up, not when the order was used: a refusal text makes the
 * commission void, an empty one credits it. Nothing here checks for an earlier settlement, so each
 * commission must be scheduled just once, or the income would be booked twice.
 */
function settle(world: World, commission: Commission) {
  commission.is_settlement = verdict(world).refusal ? 2 : 1
  if (commission.is_settlement === 1) bookIncome(world, walletOf(world, 'partner', commission.partner_id), '客户消费佣金', commission.price)
}

/** Newest first. */
export const commissionsOf = (world: World, userId: number): Commission[] =>
  commissions(world)
    .filter(({ partner_id }) => partner_id === userId)
    .toSorted((one, other) => other.at - one.at)

export const spendingOf = (world: World, { spending_id }: Commission) => clientBook(world).spendings.find(({ id }) => id === spending_id)

/** What an invited partner has brought, in cents. */
export const broughtBy = (partner: Partner): number => cents(content.partner_child.find(({ user_id }) => user_id === partner.id)?.commission_price)
