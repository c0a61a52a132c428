import type { Choice, Decimal, Id, LikeState, Named } from './common'
import type { AlbumDiary, Comment, ContentItem, Diary, DiaryEntry, DiaryPage, Liked, MemberHome } from './content'
import type { Doctor, HospitalEntry } from './hospital'
import type { TaskCell } from './points'
import type { PageQuery, PagedInside, Paging, Reply } from './reply'

export interface RelatedOrder {
  id: Id
  company?: Named | null
  /** What was ordered; the first one stands for all. */
  detail?: { goods_img: string; goods_name: string; goods_num: number }[]
  goods_money: Decimal
}

export interface RelatedGoods extends Named {
  /** 1: it is gone. */
  is_deleted?: number
  sku?: { image_url: string }
  /** Lists name the same doctors differently. */
  doctor?: { name: string }[]
  doctors?: { name: string }[]
  company?: Partial<Named> | null
  sale_price?: Decimal
}

/** What a diary is about. The server numbers the kinds. */
export type Relation = { type: 1; item: RelatedOrder } | { type: 2; item: RelatedGoods } | { type: 3; item: HospitalEntry } | { type: 4; item: Doctor }

/** Of a diary's four scores those that were given: clinic, service, result, doctor. */
export type DiaryScores = Partial<Record<'milieus' | 'services' | 'effects' | 'professions', number>>

export interface DiaryCalls {
  'GET /diary/diary_list/:id': { sends: PageQuery; gives: PagedInside<DiaryEntry> }
  'GET /homepage/index': { sends: { user_id?: Id }; gives: Reply<MemberHome> }
  'GET /homepage/articlelist': {
    sends: PageQuery & { user_id: Id; type?: Id; prepare?: number }
    gives: Reply<{ code?: number; type?: Choice[]; data?: ContentItem[]; meta?: Paging }>
  }
  'GET /diary/user_diary_list/oneself': { sends: PageQuery & { user_id: Id; type?: Id }; gives: Reply<DiaryPage> }
  'GET /diary/user_diary_list/tourist': { sends: PageQuery & { user_id: Id; type?: Id }; gives: Reply<DiaryPage> }
  'GET /diary/user_diary_pr_list/:id': { sends: PageQuery & { user_id?: Id }; gives: PagedInside<AlbumDiary> }
  'GET /diary/info/:id': { gives: Reply<Diary> }
  'POST /diary/private': { sends: { id: Id } }
  'POST /diary/del': { sends: { id: Id } }
  'POST /diary/diary_like_submit': { sends: { diary_id: Id }; gives: Reply<Liked> }
  'GET /diary/comment_list': { sends: PageQuery & { diary_id: Id; comment_id: Id; orderby: number }; gives: PagedInside<Comment> }
  'POST /diary/comment': { sends: PageQuery & { diary_id: Id; comment_id: Id; orderby: number; content: string } }
  'POST /diary/comment_like': { sends: { id: Id }; gives: Reply<LikeState> }
  'POST /diary/comment_del': { sends: { id: Id } }
  'GET /diary/order_list': { sends: PageQuery & { company_id?: Id; keyword?: string }; gives: PagedInside<RelatedOrder> }
  'GET /diary/goods_list': { sends: PageQuery & { company_id?: Id; keyword?: string }; gives: PagedInside<RelatedGoods> }
  'GET /diary/company_list': { sends: PageQuery & { company_id?: Id; keyword?: string }; gives: PagedInside<HospitalEntry> }
  'GET /diary/doctor_list': { sends: PageQuery & { company_id?: Id; keyword?: string }; gives: PagedInside<Doctor> }
  'GET /diary/experience_time': { sends: { type: Id; id: Id }; gives: Reply<{ time: string }> }
  'POST /diary/create': {
    sends: {
      content: string
      images: string[]
      consume_voucher: string[]
      order_id?: Id
      goods_id?: Id
      doctor_id?: Id
      company_id?: Id
      type: number
      experience_time?: string
      postoperative_day?: number
      effects?: number
      milieus?: number
      professions?: number
      services?: number
      is_private: number
    }
  }
  'POST /diary/diary_release_succ': { gives: Reply<{ task?: TaskCell[] }> }
}
