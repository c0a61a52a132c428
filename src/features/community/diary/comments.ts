import { commentDel, commentLike, commentList, diaryComment } from '@/api/diary'
import type { Id } from '@/api/types/common'
import { standardSource } from '@/shared/comments/standard-source'

export const diaryComments = (diary_id: Id) => standardSource({ diary_id }, { list: commentList, send: diaryComment, remove: commentDel, like: commentLike })
