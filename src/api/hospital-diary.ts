import type { Sends } from './contract'
import { get } from './request'
import type { Id } from './types/common'

export const hDiaryList = (hospitalId: Id, data?: Sends<'GET /diary/diary_list/:id'>) => get('/diary/diary_list/:id', { values: [hospitalId] })(data)
