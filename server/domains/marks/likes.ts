import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { articleFor, articleLikes, articleRow } from '../../records/articles'
import { diaryFor, diaryRow } from '../../records/diaries'
import { tellOfLike } from '../../records/echoes'
import { markedBy, toggleMark } from '../../records/marks'

const videoTypes = [3, 4]
/** The `type` under which the app asks for videos of both lengths; any other asks for articles and galleries. */
const askedVideos = 4

export const likes = [
  post(
    '/articleLike',
    signedIn((call) => {
      const article = articleFor(call, call.params.number('article_id'))
      if (!article) return refuse('该内容不存在')
      const state = Number(toggleMark(call.world, 'like', call.userId, 'article', article.id))
      if (state) tellOfLike(call.world, call.userId, 'article', article.id)
      return ok({ state, like_num: articleLikes(call.world, article) })
    }),
  ),

  post(
    '/diary/diary_like_submit',
    signedIn((call) => {
      const diary = diaryFor(call, call.params.number('diary_id'))
      if (!diary) return refuse('该日记不存在')
      const state = Number(toggleMark(call.world, 'like', call.userId, 'diary', diary.id))
      if (state) tellOfLike(call.world, call.userId, 'diary', diary.id)
      return ok({ state, like_num: diaryRow(call, diary).like_num })
    }),
  ),

  post(
    '/articleLikeList',
    signedIn((call) => {
      const { world, userId, params } = call
      const videos = params.number('type') === askedVideos
      const liked = markedBy(world, 'like', userId, 'article').flatMap(({ id }) => {
        const article = articleFor(call, id)
        return article?.is_audit && videoTypes.includes(article.type) === videos ? [article] : []
      })
      const page = pageOf(liked, params)
      return pagedInside(withRows(page, (article) => articleRow(call, article)))
    }),
  ),

  get(
    '/diary/user_diary_like_list',
    signedIn((call) => {
      const { world, userId, params } = call
      const liked = markedBy(world, 'like', userId, 'diary').flatMap(({ id }) => {
        return diaryFor(call, id) ?? []
      })
      const page = pageOf(liked, params)
      return pagedInside(withRows(page, (diary) => diaryRow(call, diary)))
    }),
  ),
]
