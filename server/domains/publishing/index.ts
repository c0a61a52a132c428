/*
 * Joins the endpoints of the publishing modules into the one list that is exported.
 */
import { articlePublishing } from './articles'
import { diaryWriting } from './diaries'
import { asking } from './questions'
import { relations } from './relations'
import { diaryTasks } from './tasks'

export const publishing = [...articlePublishing, ...asking, ...relations, ...diaryWriting, ...diaryTasks]
