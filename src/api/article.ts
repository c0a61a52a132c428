/*
 * Gathers the calls for articles, their comments and likes, media accounts, and questions with
 * answers. Most are bound once to a fixed path and take their data when called. Those under /v1
 * that name a record in the path are functions instead, since `values` must be known before the
 * path can be filled; they bind and call in one step.
 */
import type { Sends } from './contract'
import type { Reply } from './types/reply'
import { del, get, post, request } from './request'
import type { Id } from './types/common'
import type { SuggestedAccount } from './types/content'

export { loveDiaryData } from './diary'
export { userFollow as addOrCancelFocu } from './user-centre'

export const getTabBarsList = get('/article/columntabs')
export const getArticleList = post('/article/getList')
export const tianapiArticle = get('/tianapi_article/index')
export const getArticleInfo = post('/article/getInfo')
export const issueList = get('/article/buttons')
export const articleCategory = get('/article/category')
export const articleLastuser = get('/article/lastUser')
export const mylikeVideoData = get('/article/maylike')
/** `status_code` 2: the play was counted. */
export const videoPlayAddup = post('/article/videoPlayAddup')
export const loveArticleData = post('/articleLike')

/** Accounts to follow; with `maximum` 0 a single one. */
export const getFocuPush = <Most extends 0 | 1>(data: Sends<'POST /article/focuPush'> & { maximum: Most }) =>
  request<Reply<Most extends 0 ? SuggestedAccount : SuggestedAccount[]>>({ url: '/article/focuPush', method: 'POST', data })
export const getUnFollowList = post('/article/getUnFollowList')

/** The body itself is the account; only a refusal has markers. */
export const mediaInfoData = post('/articles/personal_home_page')
export const mediaArticleListData = post('/articles/my_media')

export const articleDetailComment = get('/article/commentlist')
export const addCommentData = post('/article/comment')
export const addLikeComment = post('/article/likecomment')
/**
 * Deletes by POST, unlike `delCommentData`, which goes through `del`.
 */
export const delRelyData = post('/article/delcomment')

/**
 * `order_by` is required because it is part of the path; paging may be left out.
 */
type PageOf<Ids> = Ids & { order_by: Id; page?: number; per_page?: number }

export const addAskData = post('/v1/questions')
export const askAnswerListData = post('/v1/questions/list')
export const addAnswerData = post('/v1/questions/answer')
/**
 * `values` fill the placeholders in their order: question 7 with `order_by` 1 gives
 * /v1/questions/7/answers/1. Paging goes along as data.
 */
export const answerListData = ({ question_id, order_by, page, per_page }: PageOf<{ question_id: Id }>) =>
  get('/v1/questions/:id/answers/:order_by', { values: [question_id, order_by] })({ page, per_page })
export const answerDetailData = ({ id }: { id: Id }) => get('/v1/answers/:id', { values: [id] })()
export const answerCommentListData = ({ answer_id, order_by, page, per_page }: PageOf<{ answer_id: Id }>) =>
  get('/v1/answers/:id/comments/:order_by', { values: [answer_id, order_by] })({ page, per_page })
/**
 * Here `:id` is the comment, not the answer as in the call above.
 */
export const replyCommentData = ({ comment_id, order_by, page, per_page }: PageOf<{ comment_id: Id }>) =>
  get('/v1/comments/:id/replies/:order_by', { values: [comment_id, order_by] })({ page, per_page })

/**
 * An answer and a text are enough; the other ids go out as undefined when left out.
 */
interface NewAnswerComment {
  answer_id: Id
  content: string
  reply_id?: Id
  comment_id?: Id
  reply_user_id?: Id
}

/**
 * The answer's id is sent twice, in the path and in the body.
 */
export const addAnswerCommentData = ({ answer_id, content, reply_id, comment_id, reply_user_id }: NewAnswerComment) =>
  post('/v1/answers/:id/comment', { values: [answer_id] })({ answer_id, content, reply_id, comment_id, reply_user_id })
/**
 * The id travels in the path alone, so the bound call gets no data.
 */
export const delCommentData = ({ comment_id }: { comment_id: Id }) => del('/v1/comments/:id', { values: [comment_id] })()
export const likeCommentData = post('/v1/questions-answers/like')

export const getDiaryList = get('/diary/getDiaryList')
export const userDiaryLikeList = get('/diary/user_diary_like_list')
