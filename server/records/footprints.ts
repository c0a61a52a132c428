import { perWorld, type World } from '../world'
import { footprintSeeds } from './footprint-seeds'
import { daysAgo } from './times'

/** What a footprint leads to, by the numbers that the app asks for. */
export const footprintOf = { goods: 1, post: 2, hospital: 3, doctor: 4, shopGoods: 6, shop: 7, diary: 8 } as const
export type FootprintKind = (typeof footprintOf)[keyof typeof footprintOf]

export interface Footprint {
  kind: FootprintKind
  object_id: number
  /** Milliseconds. */
  at: number
}

const footprints = perWorld((world) => {
  const byUser = new Map<number, Footprint[]>()
  for (const { userId, kind, object_id, daysAgo: days } of footprintSeeds) {
    byUser.set(userId, [...(byUser.get(userId) ?? []), { kind: kind as FootprintKind, object_id, at: daysAgo(world, days) }])
  }
  return byUser
})

/** What somebody opens again moves to the front. Guests keep their footprints on their phone, and bring them along with their time. */
export function leaveFootprint(world: World, userId: number, kind: FootprintKind, objectId: number, at = world.now()) {
  if (!userId) return
  const known = footprintsOf(world, userId)
  const former = known.find((footprint) => footprint.kind === kind && footprint.object_id === objectId)
  const latest = { kind, object_id: objectId, at: Math.max(at, former?.at ?? 0) }
  footprints(world).set(
    userId,
    [latest, ...known.filter((footprint) => footprint !== former)].toSorted((a, b) => b.at - a.at),
  )
}

/** Newest first. */
export const footprintsOf = (world: World, userId: number, kind?: FootprintKind): Footprint[] =>
  (footprints(world).get(userId) ?? []).filter((footprint) => !kind || footprint.kind === kind)
