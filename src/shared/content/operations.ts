import { getArticleInfo, loveArticleData, loveDiaryData, videoPlayAddup } from '@/api/article'
import { diaryInfo } from '@/api/diary'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { ContentItem, Liked } from '@/api/types/content'
import type { Diary } from '@/api/types/diary'
import { deviceId } from '@/phone/device'
import { tellMark } from '@/shared/changes/marks'
import { isOn, isTurning, turnHeart } from '@/shared/changes/turn-heart'
import { contentType } from '@/shared/links/open-content'

interface LikeMark {
  /** Set when this user likes it. */
  like_id?: Id | null
  like_num?: number
}
type Likeable = LikeMark & { id: Id }

/** The heart answers at once; then counts what the server says. Until that is there, a second tap does nothing. */
async function like(
  of: 'post' | 'diary',
  item: Likeable,
  send: () => Promise<HttpReply<Reply<Liked>>>,
  look: () => Promise<LikeMark | undefined>,
): Promise<boolean | undefined> {
  const key = `${of} ${item.id}`
  if (isTurning(key)) return undefined
  const { like_id, like_num } = item
  item.like_id = like_id ? null : 1

  const state = await turnHeart(key, !!like_id, {
    async send() {
      const answer = await send()
      const { data } = answer.data
      return { ...answer, data: { ...answer.data, data: data && { isLike: data.state, like_num: data.like_num } } }
    },
    async look() {
      const seen = await look()
      return seen && { isLike: seen.like_id ? 1 : 0, like_num: seen.like_num }
    },
  })
  item.like_id = state ? (isOn(state) ? 1 : null) : like_id
  item.like_num = state?.like_num ?? like_num
  if (!state) return undefined
  tellMark({ of, id: item.id, like_id: item.like_id, like_num: item.like_num })
  return isOn(state) === !like_id ? isOn(state) : undefined
}

/** Likes a post, or takes the like back. Answers whether it is liked now; nothing when all stayed as it was, which the person has been told. */
export const likeContent = (item: ContentItem) =>
  like(
    'post',
    item,
    () => loveArticleData({ type: contentType(item), article_id: item.id }),
    async () => (await getArticleInfo({ articles_id: item.id })).data.data ?? undefined,
  )

/** The same for a diary. */
export const likeDiary = (diary: Likeable) =>
  like(
    'diary',
    diary,
    () => loveDiaryData({ diary_id: diary.id }),
    async () => likeOfDiary((await diaryInfo(diary.id)).data.data),
  )

/** A diary's own page tells the like apart from all lists. */
export const likeOfDiary = (diary: Diary | null | undefined): LikeMark | undefined =>
  diary ? { like_id: diary.isLike === 1 ? 1 : null, like_num: diary.like_num } : undefined

/** Tells the server that a post was opened or played. Answers whether that counted: each phone counts once. */
export async function countView(id: Id): Promise<boolean> {
  try {
    const { data } = await videoPlayAddup({ article_id: id, uuid: await deviceId() })
    return data.code === 2
  } catch {
    return false
  }
}
