interface Seed {
  /** How long ago. */
  days: number
  integral: number
  source: string
}

const entry = (days: number, integral: number, source: string): Seed => ({ days, integral, source })

/** Somebody who signed in on so many days in a row, the last one `until` days ago. */
const signIns = (until: number, count: number): Seed[] =>
  Array.from({ length: count }, (_, index) => ((count - index) % 7 === 0 ? entry(until + index, 25, '连续签到七天') : entry(until + index, 5, '每日签到')))

/** What members earned by themselves before the server began, by their ids. Friends, orders, exchanges and claims tell of theirs. */
export const dewbitSeeds: [userId: number, seeds: Seed[]][] = [
  [
    1,
    [
      ...signIns(1, 4),
      ...signIns(6, 9),
      ...signIns(18, 16),
      ...signIns(48, 5),
      entry(5.6, 8, '每日任务 回答一个问题'),
      entry(6.5, 3, '每日任务 看一篇百科'),
      entry(22.4, 30, '写变美日记'),
      entry(27.7, 5, '每日任务 写一条有用的评论'),
      entry(131.4, 388, '新人礼包'),
    ],
  ],
  [2, [...signIns(3, 6), entry(102.4, 388, '新人礼包')]],
  [3, [entry(9, 5, '每日签到'), entry(74.4, 388, '新人礼包')]],
]
