/** What the member with a full life looked at, by the numbers of the footprints' kinds, the latest first. */
const member = 1
const looked: Record<number, number[]> = {
  1: [1, 32, 7, 25, 14, 3, 46, 62, 28, 30, 34, 38, 55, 60, 73, 81, 90, 12, 19, 104, 110, 121, 133],
  2: [1, 30, 39, 8, 28, 49, 9, 13, 36, 45, 52, 4, 33, 20, 47, 26],
  3: [1, 4, 2, 7, 12, 3, 9, 15, 6, 18, 21, 11],
  4: [1, 5, 9, 2, 14, 20, 7],
  6: [1002, 1011, 1001, 1018, 1022, 1040, 1007, 1035],
  7: [1, 4, 2, 8, 7],
  8: [5, 9, 22, 13, 31, 18, 38, 45, 52, 60, 71, 80],
}

/** A few of a kind a day. */
const perDay = 4

export const footprintSeeds = Object.entries(looked).flatMap(([kind, ids]) =>
  ids.map((object_id, index) => ({ userId: member, kind: Number(kind), object_id, daysAgo: Math.floor(index / perDay) + (index % perDay) / 1000 })),
)
