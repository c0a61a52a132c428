import { getArticleInfo, loveArticleData, loveDiaryData, videoPlayAddup } from '@/api/article'
import { diaryInfo } from '@/api/diary'
import type { HttpReply, Reply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { ContentItem, Diary, Liked } from '@/api/types/content'
import { deviceId } from '@/phone/device'
import { msg } from '@/runtime/feedback'
import { isAccepted, noAnswer } from '@/shared/answer'
import { contentType } from '@/shared/open-content'

interface LikeMark {
  /** Set when this user likes it. */
  like_id?: Id | null
  like_num?: number
}
type Likeable = LikeMark & { id: Id }

const markIn = ({ data, ...reply }: Reply<Liked>): LikeMark | undefined =>
  data && isAccepted(reply) ? { like_id: Number(data.state) === 1 ? 1 : null, like_num: data.like_num } : undefined

const underWay = new Set<string>()

/** The heart answers at once; then counts what the server says. Until that is there, a second tap does nothing. */
async function like(key: string, item: Likeable, send: () => Promise<HttpReply<Reply<Liked>>>, look?: () => Promise<LikeMark | undefined>): Promise<boolean | undefined> {
  if (underWay.has(key)) return undefined
  underWay.add(key)
  const { like_id, like_num } = item
  item.like_id = like_id ? null : 1

  const reply = await send().then(
    ({ data }) => data,
    () => undefined,
  )
  // Without an answer it may have arrived all the same: sent again, it would take the like back
  const mark = reply ? markIn(reply) : await look?.().catch(() => undefined)
  underWay.delete(key)

  item.like_id = mark ? mark.like_id : like_id
  item.like_num = mark ? mark.like_num : like_num
  const isDone = mark && (reply || !mark.like_id !== !like_id)
  if (isDone) return !!mark.like_id
  msg(reply ? reply.message : noAnswer)
  return undefined
}

/** Likes a post, or takes the like back. Answers whether it is liked now; nothing when all stayed as it was, which the person has been told. */
export const likeContent = (item: ContentItem) =>
  like(
    `post ${item.id}`,
    item,
    () => loveArticleData({ type: contentType(item), article_id: item.id }),
    async () => (await getArticleInfo({ articles_id: item.id })).data.data ?? undefined,
  )

/** The same for a diary. */
export const likeDiary = (diary: Likeable) =>
  like(
    `diary ${diary.id}`,
    diary,
    () => loveDiaryData({ diary_id: diary.id }),
    async () => likeOfDiary((await diaryInfo(diary.id)).data.data),
  )

/** A diary's own page tells the like apart from all lists. */
export const likeOfDiary = (diary: Diary | null | undefined): LikeMark | undefined =>
  diary ? { like_id: Number(diary.isLike) === 1 ? 1 : null, like_num: diary.like_num } : undefined

/** Tells the server that a post was opened or played. Answers whether that counted: each phone counts once. */
export async function countView(id: Id): Promise<boolean> {
  try {
    const { data } = await videoPlayAddup({ article_id: id, uuid: await deviceId() })
    return data.status_code === 2
  } catch {
    return false
  }
}
