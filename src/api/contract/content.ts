/*
 * Types the calls for articles, diaries and questions, along with the comments and likes on them.
 * Questions form a chain in which each list hangs on an id from the level above: a question has
 * answers, an answer has comments, a comment has replies. Those lists carry the id and the order
 * in the path, while the article calls send them as fields.
 */
import type { Id, LikeState, Named, Refused } from '../types/common'
import type {
  Answer,
  AnswerComment,
  ColumnTab,
  Comment,
  ContentItem,
  DiaryEntry,
  LandingForm,
  Liked,
  MediaAccount,
  Question,
  RecentUser,
  SuggestedAccount,
} from '../types/content'
import type { GoodsEntry } from '../types/goods'
import type { PageQuery, PagedInside, PagedOnTop, Paging, Reply } from './reply'

/**
 * Path parameters are not repeated in `sends`: the answers of a question declare nothing but
 * `PageQuery`. Posting to `/v1/answers/:id/comment` is different, as it needs the answer's id in
 * the path and again as `answer_id`. `/article/focuPush` may give a list or a single account, so
 * callers need `Array.isArray` before looping. `/articles/personal_home_page` lays the account's
 * fields at the top of the answer, and the usual reply fields beside them may be absent.
 */
export interface ContentCalls {
  'POST /article/del': { sends: { id: Id } }
  'GET /article/columntabs': { gives: Reply<ColumnTab[]> }
  'POST /article/getList': {
    /**
     * No filter is required, so one call can serve many lists. `city` and `city_id` are separate
     * keys, and setting one does not set the other.
     */
    sends: PageQuery & {
      city?: Id
      project_name?: string
      sort?: number
      tab_id?: Id
      /**
       * Flags such as this one, `is_top` and `is_hot` are numbers; a boolean does not compile.
       */
      is_recom?: number
      city_id?: Id
      /**
       * A list here, while `/article/category` and `/article/lastUser` take a single number under
       * the same name.
       */
      type?: number[]
      state?: string
      is_top?: number
      is_hot?: number
      focu?: number
    }
    /**
     * The same page type as `/articleLikeList`, so one list view can show the rows of both.
     */
    gives: PagedInside<ContentItem>
  }
  'GET /tianapi_article/index': { gives: Reply }
  'POST /article/getInfo': { sends: { articles_id: Id }; gives: Reply<ContentItem> }
  'GET /article/buttons': { gives: Reply<{ name: string; type: Id }[]> }
  'GET /article/category': { sends: { type: number }; gives: Reply<Named[]> }
  'GET /article/lastUser': { sends: { type: number }; gives: Reply<RecentUser[]> }
  'GET /article/maylike': { sends: PageQuery & { id: string; type?: number }; gives: Reply<ContentItem[]> }
  'POST /article/videoPlayAddup': { sends: { article_id: Id; uuid: string } }
  'POST /articleLike': { sends: { type: number; article_id: Id }; gives: Reply<Liked> }
  'POST /article/focuPush': { sends: { maximum: number }; gives: Reply<SuggestedAccount[] | SuggestedAccount> }
  'POST /article/getUnFollowList': { sends: PageQuery & { type: number }; gives: PagedInside<SuggestedAccount> }
  'POST /articles/personal_home_page': { sends: { id: Id }; gives: MediaAccount & Partial<Reply> }
  'POST /articles/my_media': { sends: PageQuery & { id: string }; gives: PagedOnTop<ContentItem> }
  'GET /article/commentlist': { sends: PageQuery & { article_id: Id; comment_id: Id; orderby: number }; gives: PagedInside<Comment> }
  'POST /article/comment': { sends: PageQuery & { article_id: Id; comment_id: Id; orderby: number; content: string } }
  'POST /article/likecomment': { sends: { id: Id }; gives: Reply<LikeState> }
  'POST /article/delcomment': { sends: { id: Id } }
  'POST /v1/questions': { sends: { content: string; description: string; project_category_id: Id; anonymous: number }; gives: Reply<Refused> }
  'POST /v1/questions/list': { sends: PageQuery & { project_id: Id }; gives: PagedInside<Question> }
  'POST /v1/questions/answer': { sends: { question_id: Id; content: string }; gives: Reply<Refused> }
  'GET /v1/questions/:id/answers/:order_by': { sends: PageQuery; gives: PagedInside<Answer> }
  'GET /v1/answers/:id': { gives: Reply<Answer> }
  'GET /v1/answers/:id/comments/:order_by': { sends: PageQuery; gives: PagedInside<AnswerComment> }
  'GET /v1/comments/:id/replies/:order_by': { sends: PageQuery; gives: PagedInside<AnswerComment> }
  'POST /v1/answers/:id/comment': { sends: { answer_id: Id; content: string; comment_id?: Id; reply_id?: Id; reply_user_id?: Id }; gives: Reply<Refused> }
  'DELETE /v1/comments/:id': { gives: Reply }
  'POST /v1/questions-answers/like': { sends: { type: string; type_id: Id } }
  'GET /diary/getDiaryList': { sends: PageQuery & { tab_id: Id }; gives: PagedInside<DiaryEntry> }
  'GET /diary/user_diary_like_list': { sends: PageQuery; gives: PagedInside<DiaryEntry> }
  'POST /article/addgraphic': { sends: { title: string; images: string[]; content: { type: string; value: string }[]; good_id?: Id } }
  'POST /article/addgallery': { sends: { title: string; gallery: { image_url: string; desc: string }[] } }
  'GET /article/goodlist': { sends: PageQuery & { search?: string }; gives: Reply<{ data?: GoodsEntry[]; meta: Paging }> }
  'GET /articlepublicize/info': { sends: { id: string }; gives: Reply<LandingForm> }
  'POST /articlepublicize/up': {
    /**
     * Each entry decides for itself whether `value` is a list or one text, so a form may mix them:
     * `{ title: 'A', value: ['x', 'y'] }` can stand next to `{ title: 'B', value: 'z' }`.
     */
    sends: { id: Id; name: string; mobile: string; content: ({ title: string; value: string[] } | { title: string; value: string })[] }
    /**
     * `code` and `msg` belong to what the reply wraps, so they have to be read in addition to the
     * reply's own fields.
     */
    gives: Reply<{ code: number; msg?: string }>
  }
}
