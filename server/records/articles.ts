import type { ContentItem, ContentType } from '@/api/types/content'
import articleSeeds from '../content/articles.json' with { type: 'json' }
import { perWorld, type World } from '../world'
import { accountOf } from './accounts'
import { clinicBrief } from './clinics'
import { commentsOn } from './comments'
import { doctorBrief } from './doctors'
import { followKinds, isMarked, likesOf } from './marks'
import { only } from './only'
import { organisationBrief } from './organisations'
import { projectNames } from './projects'
import { popularity, type Reader } from './reader'
import { seeded } from './table'
import { plainText } from './texts'
import { agoText, dateTimeText, daysAgo } from './times'
import { goodsRow, treatments } from './treatments'

interface ContentBlock {
  type: 'text' | 'image'
  value: string
}

/** A post of any kind. */
export interface Article {
  id: number
  /** 1 article, 2 gallery, 3 video, 4 short video, 5 somebody else's post passed on. */
  type: ContentType
  /** 1 by a clinic, 2 by a doctor, 6 in the app's own blocks; 0 otherwise. */
  release_type: number
  title: string
  description: string
  /** HTML; the app's own blocks for `release_type` 6. */
  content: string | ContentBlock[]
  images: string[]
  gallery: { image_url: string; content: string }[]
  /** A path under the image base; empty without a video. */
  video: string
  /** Seconds. */
  video_duration: number
  /** The author; all 0 for the platform. */
  creator_id: number
  company_id: number
  doctor_id: number
  media_id: number
  factory_id: number
  association_id: number
  project_id: number
  goods_ids: number[]
  tags: string[]
  is_recom: number
  is_top: number
  is_hot: number
  city_id: number
  /** Material for city partners: opened from their library, listed nowhere else. */
  for_partners?: boolean
  /** 1 approved, 0 waiting. */
  is_audit: number
  audit_note: string
  /** Counts, with what came before this world began. */
  earlier_likes: number
  browse_num: number
  /** How often it was passed on. */
  share_num: number
  video_play_num: number
  /** Milliseconds. */
  created_at: number
  updated_at: number
}

const unset = {
  release_type: 0,
  description: '',
  content: '',
  images: [],
  gallery: [],
  video: '',
  video_duration: 0,
  creator_id: 0,
  company_id: 0,
  doctor_id: 0,
  media_id: 0,
  factory_id: 0,
  association_id: 0,
  project_id: 0,
  goods_ids: [],
  tags: [],
  is_recom: 0,
  is_top: 0,
  is_hot: 0,
  city_id: 0,
  earlier_likes: 0,
  browse_num: 0,
  share_num: 0,
  video_play_num: 0,
} satisfies Partial<Article>

/** A post that somebody has just written. It waits for its review. */
export const newArticle = (world: World, written: Partial<Article> & Pick<Article, 'type' | 'title'>): Omit<Article, 'id'> => ({
  ...structuredClone(unset),
  ...written,
  is_audit: 0,
  audit_note: '审核中',
  created_at: world.now(),
  updated_at: world.now(),
})

/** Posts that anybody may come across. */
export const publicArticles = (world: World): Article[] => articles(world).all.filter(({ is_audit, for_partners }) => is_audit === 1 && !for_partners)

const pathOf = (picture: string) => `${picture}.jpg`

/** Articles show their first picture after the first paragraph, cut to the shape of a place. */
const illustrated = (html: string, picture = '') => html.replace('</p>', `</p><img src="${picture}?imageView2/1/w/800/h/500" width="800" height="500" alt="">`)

export const articles = seeded(articleSeeds, ({ days_ago, pictures, film, content, gallery: captions = [], ...seed }, world): Article => {
  const gallery = captions.map(({ content, picture }) => ({ content, image_url: pathOf(picture) }))
  const images = pictures?.map(pathOf) ?? gallery.map(({ image_url }) => image_url)
  // Number 1 is an article with a gallery and a video besides: every page for posts can be opened with it
  const hasVideo = Boolean(seed.video_duration)
  const created_at = daysAgo(world, days_ago) - (seed.id % 11) * 400_000
  return {
    ...structuredClone(unset),
    release_type: seed.company_id ? 1 : seed.doctor_id ? 2 : 0,
    ...seed,
    type: seed.type as ContentType,
    content: Array.isArray(content) ? (content as ContentBlock[]) : seed.type === 1 ? illustrated(content ?? '', images[0]) : (content ?? ''),
    images,
    gallery,
    video: hasVideo ? `video/${film ?? seed.id}.mp4` : '',
    is_audit: 1,
    audit_note: '',
    earlier_likes: popularity(seed.id, 900),
    browse_num: popularity(seed.id + 3, 12_000),
    share_num: popularity(seed.id + 7, 300),
    video_play_num: hasVideo ? popularity(seed.id + 5, 20_000) : 0,
    created_at,
    updated_at: created_at,
  }
})

const wordsOf = (content: Article['content']) =>
  typeof content === 'string' ? plainText(content) : content.flatMap(({ type, value }) => (type === 'text' ? [value] : [])).join('')

/** Who wrote a post. `kind` is numbered as in `followKinds`; 4 is the platform. */
export function authorOf({ creator_id, company_id, doctor_id, media_id, factory_id, association_id }: Article): { kind: number; id: number } {
  const ids = [creator_id, company_id, doctor_id, media_id, 0, factory_id, association_id]
  const kind = ids.findIndex((id) => id > 0)
  return kind < 0 ? { kind: 4, id: 0 } : { kind, id: ids[kind] ?? 0 }
}

export function isAuthorFollowed({ world, userId }: Reader, article: Article): boolean {
  const { kind, id } = authorOf(article)
  return isMarked(world, 'follow', userId, (id && followKinds[kind]) || 'platform', id)
}

/** The author's entry under the name that the API uses for its kind; nothing for the platform. */
function authorRecord(reader: Reader, article: Article) {
  const { kind, id } = authorOf(article)
  const account = accountOf(reader.world, id)
  const person = { id, name: account?.name ?? '已注销用户', avatar: account?.avatar ?? '', follow_state: Number(isAuthorFollowed(reader, article)) }
  if (kind === 0) return { creator: person }
  if (kind === 1) {
    const company = clinicBrief(reader, id)
    return { company: company && only(company, 'id', 'name', 'logo', 'follow_state') }
  }
  if (kind === 2) {
    const doctor = doctorBrief(reader, id)
    return { doctor: doctor && only(doctor, 'id', 'name', 'avatar', 'is_certify', 'follow_state') }
  }
  if (kind === 3) return { media: person }
  if (kind === 5) return { factory: organisationBrief(reader, 'factory', id) }
  if (kind === 6) return { associations: organisationBrief(reader, 'association', id) }
  return {}
}

export const commentCount = (world: World, type: string, id: number) => commentsOn(world, type, id).length

/** An item of any list of posts. */
export function articleRow(reader: Reader, article: Article): ContentItem {
  const { world, userId } = reader
  const { id, type, release_type, title, description, images, gallery, video, video_duration, video_play_num, browse_num } = article
  return {
    id,
    type,
    release_type,
    title,
    description,
    puretext: wordsOf(article.content).slice(0, 120),
    ...(images.length > 0 && { images }),
    gallery,
    video,
    video_url: '',
    video_type: 1,
    video_duration,
    video_play_num,
    goods: article.goods_ids.flatMap((goodsId) => {
      const treatment = treatments(world).find(goodsId)
      return treatment ? [only(goodsRow(reader, treatment), 'id', 'name', 'sale_price', 'companys_name', 'gallery')] : []
    }),
    projects: projectNames(world, article.project_id ? [article.project_id] : []),
    like_num: likesOf(world, 'article', article),
    like_id: isMarked(world, 'like', userId, 'article', id) ? 1 : null,
    comment_num: commentCount(world, 'article', id),
    browse_num,
    creator_id: article.creator_id,
    company_id: article.company_id,
    doctor_id: article.doctor_id,
    media_id: article.media_id,
    factory_id: article.factory_id,
    association_id: article.association_id,
    ...authorRecord(reader, article),
    is_follows: Number(isAuthorFollowed(reader, article)),
    city_id: article.city_id,
    is_top: article.is_top,
    is_hot: article.is_hot,
    is_audit: article.is_audit,
    audit_note: article.audit_note,
    created_at: dateTimeText(article.created_at),
    updated_at: dateTimeText(article.updated_at),
    update_at: agoText(world, article.updated_at),
  }
}

/** A post on its own page. */
export function articleInfo(reader: Reader, article: Article): ContentItem {
  const row = articleRow(reader, article)
  const { kind } = authorOf(article)
  return {
    ...row,
    content: article.content || null,
    gallery: article.gallery.map(({ image_url, content }) => ({ image: image_url, content })),
    user_type: kind,
    focu_type: kind,
    focu_state: row.is_follows,
    commentw: row.comment_num,
    updateAt: row.update_at,
  }
}

/** Others see a post once it was approved. */
export const isReadable = (userId: number, { is_audit, creator_id, media_id }: Article) => is_audit === 1 || (userId > 0 && (creator_id || media_id) === userId)

/** The post with this id, if this person may read it. */
export function articleFor({ world, userId }: Pick<Reader, 'world' | 'userId'>, id: number): Article | undefined {
  const article = articles(world).find(id)
  return article && isReadable(userId, article) ? article : undefined
}

const counted = perWorld(() => new Set<string>())

/** A phone counts once for each post. */
export function countView(world: World, article: Article, uuid: string): boolean {
  const view = `${article.id} ${uuid}`
  if (!uuid || counted(world).has(view)) return false
  counted(world).add(view)
  article.browse_num++
  if (article.video) article.video_play_num++
  return true
}
