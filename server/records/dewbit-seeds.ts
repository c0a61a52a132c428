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

const newestFirst = (seeds: Seed[]) => seeds.toSorted((one, other) => one.days - other.days)

/** What members earned and spent before the server began, by their ids. */
export const dewbitSeeds: [userId: number, seeds: Seed[]][] = [
  [
    1,
    newestFirst([
      ...signIns(2.1, 9),
      ...signIns(15.2, 16),
      ...signIns(48.2, 5),
      entry(2.4, -760, '兑换 宽檐渔夫帽 可折叠'),
      entry(4.3, 200, '好友首次消费奖励'),
      entry(5.6, 8, '每日任务 回答一个问题'),
      entry(6.5, 3, '每日任务 看一篇百科'),
      entry(11.4, 680, '返现补登 厦门澜屿白医疗美容门诊部'),
      entry(13.3, 50, '好友注册奖励'),
      entry(20.5, -880, '兑换 真丝眼罩 无痕'),
      entry(22.4, 30, '写变美日记'),
      entry(27.7, 5, '每日任务 写一条有用的评论'),
      entry(33.4, 168, '到院消费返 Dewbit'),
      entry(47.4, 50, '好友注册奖励'),
      entry(52.6, -120, '兑换 防晒用量勺 一对'),
      entry(64.5, 200, '好友首次消费奖励'),
      entry(78.4, 50, '好友注册奖励'),
      entry(96.5, 960, '返现补登 厦门澜屿白医疗美容门诊部'),
      entry(131.4, 388, '新人礼包'),
    ]),
  ],
  [2, newestFirst([...signIns(3.2, 6), entry(8.4, 50, '好友注册奖励'), entry(19.5, 50, '好友注册奖励'), entry(102.4, 388, '新人礼包')])],
  [3, newestFirst([entry(9.3, 5, '每日签到'), entry(74.4, 388, '新人礼包')])],
]
