import { path } from './path'
import { get, type CallData, type PagedInside } from './request'
import type { Id } from './types/common'
import type { DiaryEntry } from './types/content'

export const hDiaryList = (hospitalId: Id, data?: CallData) => get<PagedInside<DiaryEntry>>(path`/diary/diary_list/${hospitalId}`)(data)
