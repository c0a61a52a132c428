/*
 * Serves a single article, counts the views of a video and suggests others to play next. The first
 * two look the article up on behalf of the caller and refuse with the same words if nothing is
 * found. Opening an article leaves a footprint, counting a view does not. Suggestions come from
 * the public articles, ranked by nearness to the current video.
 */
import type { RelatedVideo } from '@/api/types/content'
import { get, post } from '../../frame/endpoints'
import { ok, refuse } from '../../frame/reply'
import { type Article, articleFor, articleInfo, articleRow, articles, countView, publicArticles } from '../../records/articles'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import type { Reader } from '../../records/reader'
import { only } from '../../records/only'

/** A video beside another one. */
function relatedRow(reader: Reader, article: Article): RelatedVideo {
  const row = articleRow(reader, article)
  // The author may stand under any of these six keys; the first one that is set wins.
  const author = row.creator ?? row.company ?? row.doctor ?? row.media ?? row.factory ?? row.associations
  // The image uses || where the name uses ??, so an empty image text also falls back to the
  // default picture.
  return {
    ...only(row, 'id', 'title', 'video', 'video_url', 'video_type', 'video_duration', 'video_play_num', 'comment_num'),
    updateAt: row.update_at,
    creatorInfo: { name: author?.name ?? 'Lumivey', image: (author && ('logo' in author ? author.logo : author.avatar)) || 'static/default_avatar.png' },
  }
}

export const reading = [
  post('/article/getInfo', (call) => {
    const article = articleFor(call, call.params.number('articles_id'))
    if (!article) return refuse('该内容不存在或已删除')
    leaveFootprint(call.world, call.userId, footprintOf.post, article.id)
    return ok(articleInfo(call, article))
  }),

  /** `code` 2: this view counts. */
  post('/article/videoPlayAddup', (call) => {
    const article = articleFor(call, call.params.number('article_id'))
    if (!article) return refuse('该内容不存在或已删除')
    // A view that does not count is still a success for the app, only without code 2.
    return countView(call.world, article, call.params.text('uuid')) ? ok(null, { code: 2 }) : ok()
  }),

  /** The same kind of video, those about the same project first. */
  get('/article/maylike', (call) => {
    const { world, params } = call
    const current = articles(world).find(params.number('id'))
    // An unknown id leaves current undefined: no video is left out then, and the project adds
    // nothing to the nearness.
    const others = publicArticles(world).filter((one) => one.id !== current?.id && one.type === params.number('type'))
    // The project weighs 2 and the city 1, so a video on the same project elsewhere (2) goes
    // before one on another project in the same city (1); both together make 3. The check on
    // project_id keeps two videos without a project from counting as related.
    const nearness = ({ project_id, city_id }: Article) => Number(!!project_id && project_id === current?.project_id) * 2 + Number(city_id === current?.city_id)
    const nearest = others.toSorted((one, other) => nearness(other) - nearness(one) || other.updated_at - one.updated_at)
    return ok(nearest.slice(0, params.number('limit', 10)).map((article) => relatedRow(call, article)))
  }),
]
