/*
 * Lets members follow accounts, clinics, doctors, technicians and organisations, and lists whom
 * they follow and who follows them. The request's `type` is an index into `followKinds`, and
 * `cardOf` turns a kind and an id into a list entry. A card also proves that the target exists:
 * lists and counts skip marks without one, and `/user/follow` refuses such a target unless it is
 * the platform. Loading the module also registers the two numbers for the member's own page.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse } from '../../frame/reply'
import { accountOf, selfMedia, type Account } from '../../records/accounts'
import { areaName } from '../../records/areas'
import { clinics } from '../../records/clinics'
import { countForMyCentre } from '../../records/counters'
import { doctors } from '../../records/doctors'
import { tellOfFollow } from '../../records/echoes'
import { followKinds, isMarked, markedBy, markersOf, toggleMark } from '../../records/marks'
import { organisationKinds } from '../../records/organisations'
import { popularity } from '../../records/reader'
import { shops, technicians } from '../../records/shops'
import type { World } from '../../world'

type FollowKind = (typeof followKinds)[number]

/** The app takes a shorter page as the last one. */
const pageSize = 8

/**
 * Indexed by `doctor.job`; the empty text at 0 is filtered out of the card's description.
 */
const jobs = ['', '医师', '主治医师', '主任医师', '副主任医师', '国外医师']

/** A card of the follow lists; nothing for what is gone. */
function cardOf(world: World, kind: FollowKind, id: number) {
  if (kind === 'user') {
    const account = accountOf(world, id)
    return account && { id, name: account.name, avatar: account.avatar ?? '', desc: account.info.desc, city_name: account.info.city_name }
  }
  if (kind === 'clinic') {
    const clinic = clinics(world).find(id)
    return (
      clinic && {
        id,
        name: clinic.name,
        avatar: clinic.logo,
        is_certify: clinic.zizhi_status,
        desc: clinic.desc,
        city_name: areaName(clinic.city_id),
        address: clinic.address,
      }
    )
  }
  if (kind === 'doctor') {
    const doctor = doctors(world).find(id)
    // The clinic may be missing while the doctor is still there; then its name and city are left
    // out and the card remains. With job 2 and a clinic the description reads "主治医师 · " and the
    // clinic's name.
    const clinic = doctor && clinics(world).find(doctor.company_id)
    return (
      doctor && {
        id,
        name: doctor.name,
        avatar: doctor.avatar,
        is_certify: doctor.is_certify,
        desc: [jobs[doctor.job], clinic?.name].filter(Boolean).join(' · '),
        city_name: clinic && areaName(clinic.city_id),
      }
    )
  }
  if (kind === 'technician') {
    const technician = technicians(world).find(id)
    const shop = technician && shops(world).find(technician.store_id)
    return (
      technician && {
        id,
        technician_name: technician.name,
        image: technician.image,
        good_at: technician.good_at,
        stores_name: shop?.name,
        city_name: shop && areaName(shop.city_id),
      }
    )
  }
  // Organisations are sent as their records stand, without picking fields.
  if (kind === 'factory' || kind === 'association') return organisationKinds[kind](world).find(id)
  return undefined
}

const followedBy = (world: World, userId: number, kind: FollowKind) =>
  markedBy(world, 'follow', userId, kind).flatMap(({ id }) => cardOf(world, kind, id) ?? [])

/**
 * `isFollow` looks the other way round: 1 when this member follows the fan back, otherwise 0.
 */
const fansOf = (world: World, userId: number) =>
  markersOf(world, 'follow', 'user', userId).flatMap((fan) => {
    const card = cardOf(world, 'user', fan.userId)
    return card ? [{ ...card, isFollow: Number(isMarked(world, 'follow', userId, 'user', fan.userId)) }] : []
  })

/** Followers from before this world began: only publishers have so many. */
const earlierFans = (account?: Account) => (account?.type === selfMedia ? popularity(account.id, 60_000) : 0)

// One kind can stand under several numbers in `followKinds`, so the set keeps it from being
// counted twice. Follows are counted by their cards, which keeps the number equal to what the
// lists show.
countForMyCentre((world, userId) => ({
  follow_num: [...new Set(followKinds)].reduce((sum, kind) => sum + followedBy(world, userId, kind).length, 0),
  fans_num: fansOf(world, userId).length + earlierFans(accountOf(world, userId)),
}))

export const follows = [
  post(
    '/focuList',
    signedIn(({ world, userId, params }) => {
      const kind = followKinds[params.number('type')]
      // Sends bare rows without paging numbers, so the app can tell the end by the length of the
      // page alone. An unknown `type` gives an empty list, not a refusal.
      return ok(kind ? pageOf(followedBy(world, userId, kind), params, pageSize).rows : [])
    }),
  ),

  /** Only members can follow: a clinic or a doctor is nobody's fan. */
  get(
    '/user/fanslists',
    signedIn(({ world, userId, params }) => {
      const fans = followKinds[params.number('type')] === 'user' ? fansOf(world, userId) : []
      return pagedInside(pageOf(fans, params, pageSize))
    }),
  ),

  /** Follows, or no longer follows. Posts of the platform itself have an author without an id. */
  get(
    '/user/follow',
    signedIn(({ world, userId, params }) => {
      const kind = followKinds[params.number('type')]
      const id = params.number('id')
      // Compared as text, so that exactly "0" stands for the platform. It has no card and would
      // otherwise be refused by the next check.
      const isPlatform = params.text('id') === '0'
      if (!isPlatform && (!kind || !cardOf(world, kind, id))) return refuse('该账号不存在')
      if (kind === 'user' && id === userId) return refuse('不能关注自己')
      // The platform is marked under a kind of its own, whatever `type` was sent. For the others
      // `kind` is certain by now, and the empty text merely satisfies the type.
      const followed = toggleMark(world, 'follow', userId, isPlatform ? 'platform' : (kind ?? ''), id)
      // Ending a follow is not told to anybody.
      if (followed && kind === 'user') tellOfFollow(world, userId, id)
      return ok(Number(followed), { message: followed ? '关注成功' : '已取消关注' })
    }),
  ),
]
