/*
 * Lists the follows, likes and favorites that a world starts with: handpicked ones for one member,
 * and ones computed from the user id for everybody else, so that nothing is random. The marks
 * store keys these rows by user, kind and id, so a repeated row replaces the earlier one.
 */
import userSeeds from '../content/users.json' with { type: 'json' }
import type { Mark } from './marks'

interface MarkSeed {
  mark: Mark
  userId: number
  kind: string
  id: number
  daysAgo: number
}

/** The member with a full life, whose lists have something to show. */
const member = 1
/**
 * The order of ids sets their age: the first was marked 2 days ago, each next one 5 days earlier,
 * so clinic 12, the fifth, is 22 days old.
 */
const membersMarks: [Mark, kind: string, ids: number[]][] = [
  ['follow', 'clinic', [1, 3, 4, 6, 12]],
  ['follow', 'doctor', [1, 2, 5, 9, 14]],
  ['follow', 'user', [13, 14, 5, 17, 19, 7, 22, 25, 9, 27, 30, 31, 35]],
  ['follow', 'technician', [1, 2, 4]],
  ['like', 'article', [1, 2, 3, 5, 8, 9, 12, 14, 18, 21, 24, 26, 29, 33, 36, 40, 44, 47, 51, 55, 58]],
  ['like', 'diary', [5, 6, 9, 13, 18, 22, 27, 31, 38, 45, 52, 60, 71]],
  ['favorite', 'treatment', [1, 3, 7, 14, 25, 28, 30, 34, 38, 46, 62]],
  ['favorite', 'service', [1001, 1002, 1011, 1022, 1040]],
]

const others = userSeeds.filter(({ id }) => id !== member)

/**
 * The remainder plus 1 keeps clinic ids within 1 to 31 and doctor ids within 1 to 47: user 20
 * follows clinics 21, 10 and 30. User 31 would get clinic 1 three times, which the store folds
 * into one. The pick from `others` can hit the user's own id; the store skips that row.
 */
export const markSeeds: MarkSeed[] = [
  ...membersMarks.flatMap(([mark, kind, ids]) => ids.map((id, index) => ({ mark, userId: member, kind, id, daysAgo: 2 + index * 5 }))),
  ...others.flatMap(({ id: userId, type }) => [
    ...(userId % 3 === 1 && type === 0 ? [{ mark: 'follow' as const, userId, kind: 'user', id: member, daysAgo: userId }] : []),
    ...[1, 2, 3].map((step) => ({ mark: 'follow' as const, userId, kind: 'clinic', id: ((userId * step) % 31) + 1, daysAgo: userId + step })),
    ...[1, 2].map((step) => ({ mark: 'follow' as const, userId, kind: 'doctor', id: ((userId * step) % 47) + 1, daysAgo: userId + step })),
    { mark: 'follow' as const, userId, kind: 'user', id: others[(userId * 7) % others.length]?.id ?? member, daysAgo: userId },
  ]),
]
