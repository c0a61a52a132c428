/*
 * Toggles likes on posts and diaries and lists what a member has liked. Both lookups take the
 * caller as reader, and a like goes through only if they find something. The lists start from the
 * stored marks, drop what can't be found any more, page the rest and write rows for that page
 * alone.
 */
import type { Liked } from '@/api/types/content'
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { articleFor, articleRow, type Article } from '../../records/articles'
import { diaryFor, diaryRow, type Diary } from '../../records/diaries'
import { tellOfLike } from '../../records/echoes'
import { likesOf, markedBy, toggleMark } from '../../records/marks'
import type { Reader } from '../../records/reader'
import { only } from '../../records/only'

/**
 * The article types that count as videos; the list of liked posts is split by them.
 */
const videoTypes = [3, 4]
/** The `type` under which the app asks for videos of both lengths; any other asks for articles and galleries. */
const askedVideos = 4

/** Likes a post or a diary, or no longer does. */
function toggleLike({ world, userId }: Reader, kind: 'article' | 'diary', written: Article | Diary): Liked {
  const state = Number(toggleMark(world, 'like', userId, kind, written.id))
  // The author hears of a new like, not of one taken back.
  if (state) tellOfLike(world, userId, kind, written.id)
  // Counted after the toggle, so the number already includes or lacks this like.
  return { state, like_num: likesOf(world, kind, written) }
}

export const likes = [
  post(
    '/articleLike',
    signedIn((call) => {
      const article = articleFor(call, call.params.number('article_id'))
      return article ? ok(toggleLike(call, 'article', article)) : refuse('该内容不存在')
    }),
  ),
  post(
    '/diary/diary_like_submit',
    signedIn((call) => {
      const diary = diaryFor(call, call.params.number('diary_id'))
      return diary ? ok(toggleLike(call, 'diary', diary)) : refuse('该日记不存在')
    }),
  ),

  post(
    '/articleLikeList',
    signedIn((call) => {
      const { world, userId, params } = call
      const videos = params.number('type') === askedVideos
      const liked = markedBy(world, 'like', userId, 'article').flatMap(({ id }) => {
        const article = articleFor(call, id)
        // Both sides are booleans, so one comparison serves both tabs: an article of type 3 gives
        // true and is kept when videos are asked for, and one of type 1 gives false and is kept
        // otherwise. Articles without `is_audit` appear in neither.
        return article?.is_audit && videoTypes.includes(article.type) === videos ? [article] : []
      })
      // Filtering comes before paging; the other way round, pages would come out short or empty.
      const page = pageOf(liked, params)
      return pagedInside(
        withRows(page, (article) =>
          only(
            articleRow(call, article),
            ...(['id', 'type', 'title', 'images', 'video_type', 'video', 'video_url', 'updated_at', 'is_follows'] as const),
            ...(['creator_id', 'creator', 'company_id', 'company', 'doctor_id', 'doctor', 'media_id', 'media'] as const),
          ),
        ),
      )
    }),
  ),

  get(
    '/diary/user_diary_like_list',
    signedIn((call) => {
      const { world, userId, params } = call
      const liked = markedBy(world, 'like', userId, 'diary').flatMap(({ id }) => diaryFor(call, id) ?? [])
      const page = pageOf(liked, params)
      return pagedInside(withRows(page, (diary) => only(diaryRow(call, diary), 'id', 'name', 'images', 'consume_voucher')))
    }),
  ),
]
