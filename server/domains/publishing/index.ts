import type { Endpoint } from '../../frame/endpoints'
import { articlePublishing } from './articles'
import { diaryWriting } from './diaries'
import { asking } from './questions'
import { relations } from './relations'
import { diaryTasks } from './tasks'

export const publishing: Endpoint[] = [...articlePublishing, ...asking, ...relations, ...diaryWriting, ...diaryTasks]
