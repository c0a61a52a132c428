import type { Sends } from './contract'
import { path } from './path'
import { get } from './request'
import type { Id } from './types/common'

export const hDiaryList = (hospitalId: Id, data?: Sends<'GET /diary/diary_list/:id'>) => get(path('/diary/diary_list/:id', hospitalId))(data)
