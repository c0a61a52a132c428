/*
 * Answers a signed-in member with their growth tasks, for the call made after a diary's release.
 */
import { post, signedIn } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { growthTasks } from '../../records/growth-tasks'

export const diaryTasks = [
  post(
    '/diary/diary_release_succ',
    signedIn(({ world, userId }) => ok({ task: growthTasks(world, userId) })),
  ),
]
