/*
 * Offers the daily tasks and pays their reward once a day. The tasks come from the content file,
 * and the `deed` of each names the function in `counts` that tells how far the member got today.
 * Nothing is counted along the way: `statusOf` works the progress out from the records whenever it
 * is asked. Only the collecting itself is remembered, and both the list and the receiving endpoint
 * rely on that same status.
 */
import type { DailyTask } from '@/api/types/points'
import points from '../../content/points.json' with { type: 'json' }
import { get, post, signedIn } from '../../frame/endpoints'
import { invalid, ok } from '../../frame/reply'
import { comments } from '../../records/comments'
import { didToday } from '../../records/deeds'
import { bookDewbit } from '../../records/dewbit'
import { diaries } from '../../records/diaries'
import { footprintOf, footprintsOf } from '../../records/footprints'
import { markedBy } from '../../records/marks'
import { answers } from '../../records/questions'
import { services } from '../../records/shops'
import { dateText } from '../../records/times'
import { perWorld, type World } from '../../world'

/**
 * `isToday` is handed in, so that all the counts of one status use the same day.
 */
type Count = (world: World, userId: number, isToday: (at: number) => boolean) => number

/** How often a member did today what a task asks for. The records of the whole app tell, so that what was undone no longer counts. */
const counts: Record<string, Count> = {
  /** Nothing but to come here. */
  open: () => 1,
  // This is a yes or no, so reading counts once a day however often it is done. The poster below
  // works alike.
  wiki: (world, userId) => Number(didToday(world, userId, 'wiki')),
  poster: (world, userId) => Number(didToday(world, userId, 'poster')),
  // Likes for one's own diaries don't count. A like given today counts whatever the age of the
  // diary.
  like: (world, userId, isToday) =>
    markedBy(world, 'like', userId, 'diary').filter(({ id, at }) => isToday(at) && diaries(world).find(id)?.creator_id !== userId).length,
  favorite: (world, userId, isToday) =>
    ['treatment', 'service'].flatMap((kind) => markedBy(world, 'favorite', userId, kind)).filter(({ at }) => isToday(at)).length,
  // The length is taken in code points, so an emoji outside the basic plane counts as one
  // character, where `length` would say two.
  comment: (world, userId, isToday) =>
    comments(world).all.filter(({ user_id, content, created_at }) => user_id === userId && isToday(created_at) && Array.from(content).length >= 10).length,
  // An answer counts by the day it was written, but not before `is_audit` is set.
  answer: (world, userId, isToday) =>
    answers(world).all.filter(({ answerer, is_audit, created_at }) => answerer.type !== 2 && answerer.id === userId && is_audit && isToday(created_at)).length,
  // Counts different shops, not visits: a shop's page and two of its goods make one. Goods that
  // can't be found give an empty list, which `flatMap` drops.
  shop: (world, userId, isToday) =>
    new Set(
      footprintsOf(world, userId)
        .filter(({ at }) => isToday(at))
        .flatMap(({ kind, object_id }) =>
          kind === footprintOf.shop ? object_id : kind === footprintOf.shopGoods ? (services(world).find(object_id)?.store_id ?? []) : [],
        ),
    ).size,
}

type Task = (typeof points.tasks.daily)[number]

/** What was collected, by day, member and task. */
const collected = perWorld(() => new Set<string>())
/**
 * The date is part of the key, so a new day starts with nothing collected and no reset is needed.
 */
const keyOf = (world: World, userId: number, task: Task) => `${dateText(world.now())} ${userId} ${task.daily_task_id}`

function statusOf(world: World, userId: number, task: Task): DailyTask['status'] {
  // Asked first, so a collected task stays collected even if the member takes back the like that
  // completed it.
  if (collected(world).has(keyOf(world, userId, task))) return 'obtained'
  const today = dateText(world.now())
  // A deed without a function in `counts` gives 0, which leaves its task unfinished instead of
  // failing.
  const count = counts[task.deed]?.(world, userId, (at) => dateText(at) === today) ?? 0
  return count >= task.times ? 'completed' : 'unfinished'
}

export const dailyTasks = [
  get(
    '/v1/daily-tasks',
    signedIn(({ world, userId }) =>
      ok(
        points.tasks.daily.map((task) => {
          const { daily_task_id, name, detail, description, icon } = task
          return { daily_task_id, name, detail, description, icon: `icon/${icon}.png`, status: statusOf(world, userId, task) }
        }),
      ),
    ),
  ),

  post(
    '/v1/daily-tasks/receive',
    signedIn(({ world, userId, params }) => {
      const task = points.tasks.daily.find(({ daily_task_id }) => daily_task_id === params.number('task_id'))
      if (!task) return invalid('该任务不存在')
      const status = statusOf(world, userId, task)
      if (status === 'obtained') return invalid('今天的奖励已经领取过了')
      if (status === 'unfinished') return invalid('任务还没有完成')
      // Without this entry the next call would find the task completed again and pay a second
      // time.
      collected(world).add(keyOf(world, userId, task))
      bookDewbit(world, userId, task.integral, `每日任务 ${task.name}`)
      return ok()
    }),
  ),
]
