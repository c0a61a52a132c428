/*
 * Binds the calls for diaries, their comments and the things a diary can be about. Most exports
 * are ready functions that take the call's fields; where the path holds an `:id`, a small wrapper
 * takes the id as an argument of its own.
 */
import type { Sends } from './contract'
import { get, post } from './request'
import type { Id } from './types/common'

export { userFollow } from './user-centre'

export const homepageInform = get('/homepage/index')
/** With `prepare` 1: the tabs. */
export const articlelist = get('/homepage/articlelist')
export const articledel = post('/article/del')

export const userDiaryList = get('/diary/user_diary_list/oneself')
/**
 * Shares its stem with the call above; the last part of the path alone decides between one's own
 * view and a visitor's.
 */
export const userDiaryListTourist = get('/diary/user_diary_list/tourist')
/** The diaries of one album. */
export const userDiaryPr = (albumId: Id, data: Sends<'GET /diary/user_diary_pr_list/:id'>) => get('/diary/user_diary_pr_list/:id', { values: [albumId] })(data)
/**
 * The id fills the `:id` part and is escaped there: `1?type=2` becomes `/diary/info/1%3Ftype%3D2`
 * and cannot add a query. The closing `()` sends the request at once.
 */
export const diaryInfo = (id: Id) => get('/diary/info/:id', { values: [id] })()
export const diaryPrivate = post('/diary/private')
export const diaryDel = post('/diary/del')
export const loveDiaryData = post('/diary/diary_like_submit')

export const commentList = get('/diary/comment_list')
export const diaryComment = post('/diary/comment')
export const commentLike = post('/diary/comment_like')
export const commentDel = post('/diary/comment_del')

// What a diary can be about.
export const orderList = get('/diary/order_list')
export const goodsList = get('/diary/goods_list')
export const companyList = get('/diary/company_list')
export const doctorList = get('/diary/doctor_list')
export const experienceTime = get('/diary/experience_time')

export const createInfo = post('/diary/create')
export const diarySucc = post('/diary/diary_release_succ')
