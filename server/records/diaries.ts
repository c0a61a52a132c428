import albumSeeds from '../content/diaries.json' with { type: 'json' }
import { perWorld } from '../world'
import { accountOf } from './accounts'
import { isMarked, markersOf } from './marks'
import { postPictures } from './pictures'
import { popularity, type Reader } from './reader'
import { seeded, Table, without } from './table'
import { dateTimeText, daysAgo } from './times'

/** What one person had done: it gathers the diaries written about it. */
export interface Album {
  id: number
  creator_id: number
  goods_id: number
  company_id: number
  doctor_id: number
  /** Scores in half steps up to 5. */
  milieus: number
  services: number
  effects: number
  professions: number
  /** Milliseconds of the treatment. */
  created_at: number
}

export interface Diary {
  id: number
  album_id: number
  creator_id: number
  goods_id: number
  company_id: number
  doctor_id: number
  /** Days after the treatment. */
  postoperative_day: number
  name: string
  content: string
  images: string[]
  /** 1 when a purchase stands behind it. */
  consume_voucher: number
  is_private: number
  /** 1 approved, 0 waiting. */
  is_audit: number
  audit_note: string
  /** Likes from before this world began. */
  earlier_likes: number
  /** Milliseconds. */
  created_at: number
}

export const albums = seeded(albumSeeds, (seed, world): Album => ({
  ...without(seed, 'days_ago', 'entries'),
  created_at: daysAgo(world, seed.days_ago),
}))

export const diaries = perWorld(
  (world) =>
    new Table(
      albumSeeds.flatMap(({ entries, days_ago, id: album_id, creator_id, goods_id, company_id, doctor_id }) =>
        entries.map(
          (entry): Diary => ({
            ...entry,
            album_id,
            creator_id,
            goods_id,
            company_id,
            doctor_id,
            images: postPictures(entry.id, (entry.id % 3) + 1),
            consume_voucher: album_id % 4 === 0 ? 0 : 1,
            is_private: 0,
            is_audit: 1,
            audit_note: '',
            earlier_likes: popularity(entry.id, 240),
            created_at: daysAgo(world, days_ago - entry.postoperative_day),
          }),
        ),
      ),
    ),
)

/** A card of any list of diaries. */
export function diaryRow({ world, userId }: Reader, diary: Diary) {
  const creator = accountOf(world, diary.creator_id)
  const { id, name, images, consume_voucher, creator_id, is_audit, audit_note, is_private } = diary
  return {
    id,
    name,
    title: name,
    content: diary.content,
    images,
    consume_voucher,
    creator_id,
    creator_name: creator?.name ?? '已注销用户',
    creator_avatar: creator?.avatar ?? '',
    like_id: isMarked(world, 'like', userId, 'diary', id) ? 1 : null,
    like_num: diary.earlier_likes + markersOf(world, 'like', 'diary', id).length,
    is_audit,
    audit_note,
    is_private,
    created_at: dateTimeText(diary.created_at),
  }
}
