import { path } from './path'
import { del, get, post, type CallData, type PagedInside, type PagedOnTop, type Reply } from './request'
import type { Id, LikeState, Named, Refused } from './types/common'
import type {
  Answer,
  AnswerComment,
  ColumnTab,
  Comment,
  ContentItem,
  DiaryEntry,
  Liked,
  MediaAccount,
  Question,
  RecentUser,
  SuggestedAccount,
} from './types/content'

export { loveDiaryData } from './diary'
export { userFollow as addOrCancelFocu } from './user-centre'

export const getTabBarsList = get<Reply<ColumnTab[]>>('/article/columntabs')
export const getArticleList = post<PagedInside<ContentItem>>('/article/getList')
export const tianapiArticle = get('/tianapi_article/index')
export const getArticleInfo = post<Reply<ContentItem>>('/article/getInfo')
export const issueList = get<Reply<{ name: string; type: Id }[]>>('/article/buttons')
export const articleCategory = get<Reply<Named[]>>('/article/category')
export const articleLastuser = get<Reply<RecentUser[]>>('/article/lastUser')
export const mylikeVideoData = get<Reply<ContentItem[]>>('/article/maylike')
/** `status_code` 2: the play was counted. */
export const videoPlayAddup = post('/article/videoPlayAddup')
export const loveArticleData = post<Reply<Liked>>('/articleLike')

/** With `maximum` 0 a single `SuggestedAccount`. */
export const getFocuPush = <Data = SuggestedAccount[]>(data?: CallData) => post<Reply<Data>>('/article/focuPush')(data)
export const getUnFollowList = post<PagedInside<SuggestedAccount>>('/article/getUnFollowList')

/** The body itself is the account; only a refusal has markers. */
export const mediaInfoData = post<MediaAccount & Partial<Reply>>('/articles/personal_home_page')
export const mediaArticleListData = post<PagedOnTop<ContentItem>>('/articles/my_media')

export const articleDetailComment = get<PagedInside<Comment>>('/article/commentlist')
export const addCommentData = post('/article/comment')
export const addLikeComment = post<Reply<LikeState>>('/article/likecomment')
export const delRelyData = post('/article/delcomment')

type PageOf<Ids> = Ids & { order_by: Id; page?: number; per_page?: number }

export const addAskData = post<Reply<Refused>>('/v1/questions')
export const askAnswerListData = post<PagedInside<Question>>('/v1/questions/list')
export const addAnswerData = post<Reply<Refused>>('/v1/questions/answer')
export const answerListData = ({ question_id, order_by, page, per_page }: PageOf<{ question_id: Id }>) =>
  get<PagedInside<Answer>>(path`/v1/questions/${question_id}/answers/${order_by}`)({ page, per_page })
export const answerDetailData = ({ id }: { id: Id }) => get<Reply<Answer>>(path`/v1/answers/${id}`)()
export const answerCommentListData = ({ answer_id, order_by, page, per_page }: PageOf<{ answer_id: Id }>) =>
  get<PagedInside<AnswerComment>>(path`/v1/answers/${answer_id}/comments/${order_by}`)({ page, per_page })
export const replyCommentData = ({ comment_id, order_by, page, per_page }: PageOf<{ comment_id: Id }>) =>
  get<PagedInside<AnswerComment>>(path`/v1/comments/${comment_id}/replies/${order_by}`)({ page, per_page })

interface NewAnswerComment {
  answer_id: Id
  content: string
  reply_id?: Id
  comment_id?: Id
  reply_user_id?: Id
}

export const addAnswerCommentData = ({ answer_id, content, reply_id, comment_id, reply_user_id }: NewAnswerComment) =>
  post<Reply<Refused>>(path`/v1/answers/${answer_id}/comment`)({ answer_id, content, reply_id, comment_id, reply_user_id })
export const delCommentData = ({ comment_id }: { comment_id: Id }) => del(path`/v1/comments/${comment_id}`)()
export const likeCommentData = post('/v1/questions-answers/like')

export const getDiaryList = get<PagedInside<DiaryEntry>>('/diary/getDiaryList')
export const userDiaryLikeList = get<PagedInside<DiaryEntry>>('/diary/user_diary_like_list')
