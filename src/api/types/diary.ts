/*
 * Describes what the diary endpoints exchange; it holds only types, so nothing here exists at run
 * time. The records come first, and `DiaryCalls` at the end ties them to requests by a key of
 * method and path. To write a diary, the four relation lists supply the items that `Relation` tags
 * with a kind, and the create call then takes the kind and an id. The score keys derive from
 * `Aspect` in the goods types, so a change there reaches both reading and writing here.
 */
import type { Choice, Decimal, Id, LikeState, Named } from './common'
import type { Comment, ContentItem, Liked, ThreadQuery } from './content'
import type { Aspect } from './goods'
import type { Doctor, HospitalEntry } from './hospital'
import type { TaskCell } from './points'
import type { PageQuery, PagedInside, Reply, RowsWithMeta } from './reply'

export interface DiaryEntry {
  id: Id
  name: string
  /** HTML. */
  content?: string
  title?: string
  images?: string[]
  /**
   * Objects, whereas `images` holds bare texts, so the two can't be mapped by the same code.
   */
  gallery?: { image_url: string }[]
  creator_id?: Id
  creator_avatar?: string
  creator_name?: string
  /**
   * May be missing or null as well as an id, so test for a value and not just for the key.
   */
  like_id?: Id | null
  like_num?: number
  is_private?: number
  /** 1 approved, 0 waiting for review. */
  is_audit?: number
  audit_note?: string
  /** 1: written by somebody who bought the treatment. */
  consume_voucher?: number
}

/** In an album. */
export interface AlbumDiary extends DiaryEntry {
  /** Days after the treatment. */
  postoperative_day?: number
  comment_num?: number
}

/**
 * `Partial` loosens everything inherited, then `id` and `content` are made required again. `name`
 * stays optional, so a `Diary` can't be passed where a `DiaryEntry` is expected.
 */
export interface Diary extends Partial<DiaryEntry> {
  id: Id
  /** HTML. */
  content: string
  /** For whoever it is shared with. */
  description?: string
  goods?: { id: Id; image_url?: string; name: string; sale_num?: number }
  company?: { name: string }
  doctor?: { name: string }
  /** The average of the four in `detail`. */
  scores?: Decimal
  /**
   * Each score may be missing, or a text: adding "4.5" and 4 gives "4.54", so convert before
   * calculating.
   */
  detail?: Scores<Decimal>
  recommend_goods?: { id: Id; image_url: string; name: string; sale_price: Decimal }[]
  isLike?: number
  /** How many comments there are. */
  commentw?: number
  created_at?: string
}

/** A member's public page. */
export interface MemberHome {
  id: Id
  name: string
  avatar?: string | null
  isOwn?: number
  /** 1 when this user follows them. */
  follow?: number
  /** Whom the follow request names. */
  type?: number
  follow_id?: Id
  info_desc?: string
  info_tags?: { ico?: string; name: string }[]
  follow_num?: number
  fans_num?: number
  praised?: number
}

export interface DiaryPage extends RowsWithMeta<DiaryEntry> {
  /** The albums, one for a project. */
  project_muster?: Named[]
}

export interface RelatedOrder {
  id: Id
  company?: Named
  /** What was ordered; the first one stands for all. */
  detail?: { goods_img?: string; goods_name: string; goods_num?: number }[]
  goods_money?: Decimal
}

export interface RelatedGoods extends Named {
  /** 1: it is gone. */
  is_deleted?: number
  sku?: { image_url: string }
  doctor?: { name: string }[]
  /**
   * Either field may be missing here, while a company on `RelatedOrder` has both.
   */
  company?: Partial<Named>
  sale_price?: Decimal
}

/** What a diary is about. The server numbers the kinds. */
export type Relation = { type: 1; item: RelatedOrder } | { type: 2; item: RelatedGoods } | { type: 3; item: HospitalEntry } | { type: 4; item: Doctor }

interface RelationQuery extends PageQuery {
  company_id?: Id
  keyword?: string
}

/** Of a diary's four scores those that were given: clinic, service, result, doctor. */
type Scores<Score> = Partial<Record<Exclude<Aspect, 'scores'>, Score>>
/**
 * Numbers only, unlike the scores read back in `detail`. Any subset fits, so `{ milieus: 4 }`
 * alone compiles.
 */
export type DiaryScores = Scores<number>

/** `type`: one tab of the member's page. */
interface MemberQuery extends PageQuery {
  user_id: Id
  type?: Id
}

/**
 * An `:id` in a key is part of the path and isn't repeated in `sends`.
 */
export interface DiaryCalls {
  'GET /diary/getDiaryList': { sends: PageQuery & { tab_id: Id }; gives: PagedInside<DiaryEntry> }
  'GET /diary/user_diary_like_list': { sends: PageQuery; gives: PagedInside<Pick<DiaryEntry, 'id' | 'name' | 'images' | 'consume_voucher'>> }
  'GET /diary/diary_list/:id': { sends: PageQuery; gives: PagedInside<DiaryEntry> }
  'GET /homepage/index': { marker: 'code'; sends: { user_id?: Id }; gives: Reply<MemberHome> }
  'GET /homepage/articlelist': {
    sends: MemberQuery & { prepare?: number }
    /**
     * Rows and paging may both be absent, so a reader needs a fallback for each.
     */
    gives: Reply<Partial<RowsWithMeta<ContentItem>> & { code?: number; type?: Choice[] }>
  }
  'GET /diary/user_diary_list/oneself': { marker: 'code'; sends: MemberQuery; gives: Reply<DiaryPage> }
  'GET /diary/user_diary_list/tourist': { marker: 'code'; sends: MemberQuery; gives: Reply<DiaryPage> }
  'GET /diary/user_diary_pr_list/:id': { sends: PageQuery & { user_id?: Id }; gives: PagedInside<AlbumDiary> }
  'GET /diary/info/:id': { marker: 'code'; gives: Reply<Diary> }
  'POST /diary/private': { marker: 'code'; sends: { id: Id } }
  'POST /diary/del': { marker: 'code'; sends: { id: Id } }
  'POST /diary/diary_like_submit': { marker: 'code'; sends: { diary_id: Id }; gives: Reply<Liked> }
  'GET /diary/comment_list': { marker: 'code'; sends: ThreadQuery & { diary_id: Id }; gives: PagedInside<Comment> }
  'POST /diary/comment': { marker: 'code'; sends: ThreadQuery & { diary_id: Id; content: string } }
  'POST /diary/comment_like': { marker: 'code'; sends: { id: Id }; gives: Reply<LikeState> }
  'POST /diary/comment_del': { marker: 'code'; sends: { id: Id } }
  'GET /diary/order_list': { sends: RelationQuery; gives: PagedInside<RelatedOrder> }
  'GET /diary/goods_list': { sends: RelationQuery; gives: PagedInside<RelatedGoods> }
  'GET /diary/company_list': { sends: RelationQuery; gives: PagedInside<HospitalEntry> }
  'GET /diary/doctor_list': { marker: 'code'; sends: RelationQuery; gives: PagedInside<Doctor> }
  'GET /diary/experience_time': { marker: 'code'; sends: { type: Id; id: Id }; gives: Reply<{ time: string }> }
  'POST /diary/create': {
    marker: 'code'
    /**
     * The scores lie flat beside `content`, not under `detail` as in a `Diary`.
     */
    sends: DiaryScores & {
      content: string
      images: string[]
      /**
       * A list of texts here, though the same name is a number on `DiaryEntry`.
       */
      consume_voucher: string[]
      /**
       * All four ids are optional and not tied to `type`: `type: 2` without `goods_id` compiles,
       * so the caller has to keep them matched.
       */
      order_id?: Id
      goods_id?: Id
      doctor_id?: Id
      company_id?: Id
      type: number
      experience_time?: string
      postoperative_day?: number
      is_private: number
    }
  }
  'POST /diary/diary_release_succ': { marker: 'code'; gives: Reply<{ task?: TaskCell[] }> }
}
