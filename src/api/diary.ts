import { path } from './path'
import { get, post, type CallData, type PagedInside, type Paging, type Reply } from './request'
import type { Choice, Id, LikeState, Named } from './types/common'
import type { AlbumDiary, Comment, ContentItem, Diary, DiaryEntry, Liked, MemberHome } from './types/content'
import type { RelatedGoods, RelatedOrder } from './types/diary'
import type { Doctor, HospitalEntry } from './types/hospital'
import type { TaskCell } from './types/points'

export { userFollow } from './user-centre'

export const homepageInform = get<Reply<MemberHome>>('/homepage/index')
/** With `prepare` 1: the tabs. */
export const articlelist = get<Reply<{ code?: number; type?: Choice[]; data?: ContentItem[]; meta: Paging }>>('/homepage/articlelist')
export const articledel = post('/article/del')

interface DiaryPage {
  /** The albums, one for a project. */
  project_muster?: Named[]
  data?: DiaryEntry[]
  meta: Paging
}

export const userDiaryList = get<Reply<DiaryPage>>('/diary/user_diary_list/oneself')
export const userDiaryListTourist = get<Reply<DiaryPage>>('/diary/user_diary_list/tourist')
/** The diaries of one album. */
export const userDiaryPr = (albumId: Id, data?: CallData) => get<PagedInside<AlbumDiary>>(path`/diary/user_diary_pr_list/${albumId}`)(data)
export const diaryInfo = (id: Id) => get<Reply<Diary>>(path`/diary/info/${id}`)()
export const diaryPrivate = post('/diary/private')
export const diaryDel = post('/diary/del')
export const loveDiaryData = post<Reply<Liked>>('/diary/diary_like_submit')

export const commentList = get<PagedInside<Comment>>('/diary/comment_list')
export const diaryComment = post('/diary/comment')
export const commentLike = post<Reply<LikeState>>('/diary/comment_like')
export const commentDel = post('/diary/comment_del')

// What a diary can be about.
export const orderList = get<PagedInside<RelatedOrder>>('/diary/order_list')
export const goodsList = get<PagedInside<RelatedGoods>>('/diary/goods_list')
export const companyList = get<PagedInside<HospitalEntry>>('/diary/company_list')
export const doctorList = get<PagedInside<Doctor>>('/diary/doctor_list')
export const experienceTime = get<Reply<{ time: string }>>('/diary/experience_time')

export const createInfo = post('/diary/create')
export const diarySucc = post<Reply<{ task?: TaskCell[] }>>('/diary/diary_release_succ')
