import type { Choice, Decimal, Id, LikeState, Named, Refused } from './common'
import type { GoodsEntry } from './goods'
import type { PageQuery, PagedInside, PagedOnTop, Reply, RowsWithMeta } from './reply'

/** 1 article, 2 gallery, 3 long video, 4 short video, 5 somebody else's post passed on. */
export type ContentType = 1 | 2 | 3 | 4 | 5

export interface Author {
  id?: Id
  type?: Id
  name: string
  avatar?: string
  /** Clinics and associations have this instead of an `avatar`. */
  logo?: string
  image?: string
  /** Truthy when this user follows them. */
  follow_state?: object | number | boolean
}

/** A paragraph or picture of a post that was written in the app. */
export interface ContentBlock {
  type: 'text' | 'image'
  /** Plain text, or a path under the image base. */
  value: string
}

/** A picture of a gallery: lists and the gallery's own page name it apart. */
export interface GalleryPicture {
  image_url?: string
  image?: string
  content?: string
}

/** A post of the community: article, gallery or video. */
export interface ContentItem {
  id: Id
  type: ContentType | Choice<ContentType>
  /** 1 by a clinic, 2 by a doctor, 6 in the app's own blocks. */
  release_type?: number
  title: string
  description?: string
  puretext?: string
  /** HTML; blocks for `release_type` 6. */
  content?: string | ContentBlock[] | null
  images?: string[]
  gallery?: GalleryPicture[]
  /** An uploaded file (`video_type` 1); others stand in `video_url`. */
  video?: string
  video_type?: number
  video_url?: string
  video_duration?: string | number
  video_play_num?: number
  projects?: { id?: Id; name: string }[]
  /** Treatments that it mentions. */
  goods?: { id: Id; name: string; sale_price?: Decimal; companys_name?: string; gallery?: string[] }[]
  browse_num?: number
  comment_num?: number
  /** The same as `comment_num`, on the post's own page. */
  commentw?: number
  like_num?: number
  /** Set when this user likes the post. */
  like_id?: Id | null
  is_follows?: number
  is_top?: number
  is_hot?: number
  is_advert?: number
  /** The advertisement under it, which leads to a sign-up page. */
  publicizeInfo?: { id: Id; cover?: string }
  /** Whether this user follows the author; lists tell it inside the author's record until somebody taps. */
  focu_state?: number
  /** The kind of author to follow: see `authorType`. */
  focu_type?: number
  /** 0: a member wrote it. */
  user_type?: number
  created_at?: string
  updated_at?: string
  /** When it was changed, in words: lists and the post's own page name it apart. */
  update_at?: string
  updateAt?: string
  is_audit?: number
  audit_note?: string
  city_id?: Id
  creator_id?: Id
  creator?: Author
  creatorInfo?: Author
  company_id?: Id
  company?: Author
  doctor_id?: Id
  doctor?: Author
  media_id?: Id
  media?: Author
  factory_id?: Id
  factory?: Author
  association_id?: Id
  associations?: Author
}

type Film = 'video' | 'video_url' | 'video_type' | 'video_duration' | 'video_play_num'
/** A video beside another one. */
export type RelatedVideo = Pick<ContentItem, 'id' | 'title' | Film | 'comment_num' | 'updateAt' | 'creatorInfo'>

/** An article of an account, on the account's page. */
export type MediaPost = Pick<ContentItem, 'id' | 'title' | 'images' | 'created_at' | 'like_num'>

/** A comment on a post, a diary or an evaluation. */
export interface Comment {
  id: Id
  user_id?: Id
  user_type?: number
  user_name: string
  user_avatar?: string
  content: string
  created_at: string
  isLike?: number
  like_num?: number
  /** How many replies there are; `chlidrens` holds the first of them. */
  commentnums?: number
  chlidrens?: Comment[]
  /** On a reply: the comment it stands under and whom it answers. */
  comment_id?: Id
  replyName?: string
}

/** The comments on something; with `comment_id` the replies to that one. */
export interface ThreadQuery extends PageQuery {
  comment_id: Id
  orderby: number
}

/** What a like toggle of a post or diary answers: 1 is liked. */
export interface Liked {
  state: number
  like_num?: number
}

export interface ColumnTab {
  id: Id
  name: string
  tpl?: string
  role_type?: Id
}

export interface SuggestedAccount {
  id: Id
  type: number
  name: string
  avatar?: string | null
  desc?: string
}

/** A self-media account on its own page. */
export interface MediaAccount {
  id: Id
  type: number
  name: string
  avatar?: string | null
  focus_num?: number
  fans_count?: number
  sum_like_num?: number
  /** Who reads it: 0 a guest, 1 the account itself, else another user. */
  focus_on?: number
  is_focus?: number
  userinfo?: { desc?: string }
}

export interface RecentUser {
  avatar?: string | null
  lasted_at_text?: string
}

/** Who wrote an answer or comment, and how this user stands to them. */
export interface AnswerAuthor {
  id?: Id
  name?: string
  avatar?: string
  like?: number | boolean
  follow?: number | boolean
}

export interface Question {
  id: Id
  content: string
  description?: string
  project_category_name?: string
  created_at?: string
  user_info?: { username?: string; sex?: string }
  /** The answer that lists show. */
  answer?: Answer
  /** Who else answered. */
  other_commenter?: { avatars?: string[]; count?: number }
}

export interface Answer {
  answer_id: Id
  content: string
  comment_count?: number
  like_count?: number
  answerer_info?: AnswerAuthor & { type?: number }
  /** How this user stands to the answer and its author. */
  user_info?: Pick<AnswerAuthor, 'like' | 'follow'>
}

/** A comment on an answer, or a reply to one. */
export interface AnswerComment {
  id: Id
  user_id?: Id
  user_type?: number
  user?: AnswerAuthor
  user_info?: AnswerAuthor
  content: string
  created_at: string
  like_count?: number
  reply_count?: number
  /** On a reply: what it answers, and the comment at the head of its thread. */
  reply_id?: Id
  comment_id?: Id
  /** 2: it answers another reply, by `replied_user`. */
  reply_type?: number
  replied_user?: { name: string }
}

/** A sign-up page: what it offers, and the questions that its visitors answer. */
export interface LandingForm {
  title?: string
  cover?: string
  /** How many people have signed up. */
  nums?: number
  forms?: { title: string; form_type?: { name: string }; item?: string[] }[]
  /** Terms; `content` is HTML. */
  clause?: { title: string; content: string }
  /** The latest, as the server shows them. */
  users?: { name: string; mobile: string; created_at: string }[]
  poster?: string[]
  btn_text: string
}

export interface ContentCalls {
  'POST /article/del': { marker: 'code'; sends: { id: Id } }
  'GET /article/columntabs': { gives: Reply<ColumnTab[]> }
  'POST /article/getList': {
    sends: PageQuery & {
      city?: Id
      project_name?: string
      sort?: number
      tab_id?: Id
      is_recom?: number
      city_id?: Id
      type?: number[]
      state?: string
      is_top?: number
      is_hot?: number
      focu?: number
    }
    gives: PagedInside<ContentItem>
  }
  'GET /tianapi_article/index': { gives: Reply }
  'POST /article/getInfo': { sends: { articles_id: Id }; gives: Reply<ContentItem> }
  'GET /article/buttons': { gives: Reply<{ name: string; type: Id }[]> }
  'GET /article/category': { marker: 'code'; sends: { type: number }; gives: Reply<Named[]> }
  'GET /article/lastUser': { sends: { type: number }; gives: Reply<RecentUser[]> }
  'GET /article/maylike': { sends: PageQuery & { id: string; type?: number }; gives: Reply<RelatedVideo[]> }
  'POST /article/videoPlayAddup': { marker: 'status_code'; sends: { article_id: Id; uuid: string } }
  'POST /articleLike': { marker: 'code'; sends: { type: number; article_id: Id }; gives: Reply<Liked> }
  'POST /article/focuPush': { sends: { maximum: number }; gives: Reply<SuggestedAccount[] | SuggestedAccount> }
  'POST /article/getUnFollowList': { sends: PageQuery & { type: number }; gives: PagedInside<SuggestedAccount> }
  'POST /articles/personal_home_page': { sends: { id: Id }; gives: MediaAccount & Partial<Reply> }
  'POST /articles/my_media': { sends: PageQuery & { id: string }; gives: PagedOnTop<MediaPost> }
  'GET /article/commentlist': { marker: 'code'; sends: ThreadQuery & { article_id: Id }; gives: PagedInside<Comment> }
  'POST /article/comment': { marker: 'code'; sends: ThreadQuery & { article_id: Id; content: string } }
  'POST /article/likecomment': { sends: { id: Id }; gives: Reply<LikeState> }
  'POST /article/delcomment': { marker: 'code'; sends: { id: Id } }
  'POST /v1/questions': { marker: 'code'; sends: { content: string; description: string; project_category_id: Id; anonymous: number }; gives: Reply<Refused> }
  'POST /v1/questions/list': { sends: PageQuery & { project_id: Id }; gives: PagedInside<Question> }
  'POST /v1/questions/answer': { marker: 'code'; sends: { question_id: Id; content: string }; gives: Reply<Refused> }
  'GET /v1/questions/:id/answers/:order_by': { sends: PageQuery; gives: PagedInside<Answer> }
  'GET /v1/answers/:id': { gives: Reply<Answer> }
  'GET /v1/answers/:id/comments/:order_by': { marker: 'code'; sends: PageQuery; gives: PagedInside<AnswerComment> }
  'GET /v1/comments/:id/replies/:order_by': { sends: PageQuery; gives: PagedInside<AnswerComment> }
  'POST /v1/answers/:id/comment': {
    marker: 'code'
    sends: { answer_id: Id; content: string; comment_id?: Id; reply_id?: Id; reply_user_id?: Id }
    gives: Reply<Refused>
  }
  'DELETE /v1/comments/:id': { marker: 'code'; gives: Reply }
  'POST /v1/questions-answers/like': { sends: { type: string; type_id: Id } }
  'POST /article/addgraphic': { marker: 'code'; sends: { title: string; images: string[]; content: { type: string; value: string }[]; good_id?: Id } }
  'POST /article/addgallery': { marker: 'code'; sends: { title: string; gallery: { image_url: string; desc: string }[] } }
  'GET /article/goodlist': { sends: PageQuery & { search?: string }; gives: Reply<RowsWithMeta<GoodsEntry>> }
  'GET /articlepublicize/info': { sends: { id: string }; gives: Reply<LandingForm> }
  'POST /articlepublicize/up': {
    sends: { id: Id; name: string; mobile: string; content: ({ title: string; value: string[] } | { title: string; value: string })[] }
    gives: Reply<{ code: number; msg?: string }>
  }
}
