import { perWorld, type World } from '../world'
import { markSeeds } from './mark-seeds'
import { daysAgo } from './times'

/** What people follow, like and keep, whatever its kind. */
export type Mark = 'follow' | 'like' | 'favorite'

/** The `type` of a follow, as the API numbers it. A self-media account (3) is a member's account like any other (0). */
export const followKinds = ['user', 'clinic', 'doctor', 'user', 'technician', 'factory', 'association'] as const

/** "clinic", "treatment", "service", "article", "diary", "evaluation", "comment", "answer" … */
type Kind = string

interface Marked {
  userId: number
  kind: Kind
  id: number
  at: number
}

const keyOf = (userId: number, kind: Kind, id: number) => `${userId} ${kind} ${id}`

const marks = perWorld((world) => {
  const all: Record<Mark, Map<string, Marked>> = { follow: new Map(), like: new Map(), favorite: new Map() }
  for (const { mark, userId, kind, id, daysAgo: days } of markSeeds) {
    if (kind !== 'user' || userId !== id) all[mark].set(keyOf(userId, kind, id), { userId, kind, id, at: daysAgo(world, days) })
  }
  return all
})

export const isMarked = (world: World, mark: Mark, userId: number, kind: Kind, id: number): boolean => marks(world)[mark].has(keyOf(userId, kind, id))

function setMark(world: World, mark: Mark, userId: number, kind: Kind, id: number, at = world.now()) {
  marks(world)[mark].set(keyOf(userId, kind, id), { userId, kind, id, at })
}

/** Answers whether it is marked now. */
export function toggleMark(world: World, mark: Mark, userId: number, kind: Kind, id: number): boolean {
  if (marks(world)[mark].delete(keyOf(userId, kind, id))) return false
  setMark(world, mark, userId, kind, id)
  return true
}

export function removeMark(world: World, mark: Mark, userId: number, kind: Kind, id: number) {
  marks(world)[mark].delete(keyOf(userId, kind, id))
}

/** What a user marked, the latest first. */
export const markedBy = (world: World, mark: Mark, userId: number, kind: Kind): Marked[] =>
  Array.from(marks(world)[mark].values())
    .filter((marked) => marked.userId === userId && marked.kind === kind)
    .sort((one, other) => other.at - one.at)

/** Who marked something, the latest first. */
export const markersOf = (world: World, mark: Mark, kind: Kind, id: number): Marked[] =>
  Array.from(marks(world)[mark].values())
    .filter((marked) => marked.id === id && marked.kind === kind)
    .sort((one, other) => other.at - one.at)

/** How many people like something that was liked by `earlier_likes` before this world began. */
export const likesOf = (world: World, kind: Kind, { id, earlier_likes }: { id: number; earlier_likes: number }): number =>
  earlier_likes + markersOf(world, 'like', kind, id).length
