import { post, signedIn, type Endpoint } from '../../frame/endpoints'
import { ok } from '../../frame/reply'
import { growthTasks } from '../../records/growth-tasks'

export const diaryTasks: Endpoint[] = [
  post(
    '/diary/diary_release_succ',
    signedIn(({ world, userId }) => ok({ task: growthTasks(world, userId) })),
  ),
]
