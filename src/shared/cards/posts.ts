import type { Decimal, Id } from '@/api/types/common'
import type { ContentItem } from '@/api/types/content'
import type { DiaryEntry } from '@/api/types/diary'
import { msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { authorOf, authorPage, mediaPage, memberPage } from '@/shared/people/authors'
import { timeAgo } from '@/shared/time/dates'
import { openContent } from '@/shared/links/open-content'
import { videoCover } from '@/shared/pictures/picture'
import { coverOf, isVideo, picturesOf } from '@/shared/content/item'

interface Writer {
  name: string
  avatar?: string | null
  /** Whom a follow button follows. */
  id?: Id
  type?: number
  /** Opens the writer's page, where there is one. */
  open?: () => void
}

/** A post as a card shows it. Each place has its own few words for it: see the functions below. */
export interface Post {
  open: () => void
  author: Writer
  time?: string
  title?: string
  text?: string
  pictures?: string[]
  /** Stands for a video. */
  cover?: string
  /** On the cover: how old or how long the video is. */
  note?: string
  goods?: { id: Id; name: string; price?: Decimal; seller?: string; picture?: string }[]
}

const mediaOf = (item: ContentItem, order: Parameters<typeof authorOf>[1]): Writer => ({
  ...authorOf(item, order),
  open: mediaPage(item.media?.id ?? item.media_id),
})
const picturesOrCover = (item: ContentItem) => (isVideo(item) ? { cover: videoCover(item) } : { pictures: picturesOf(item) })

/** What somebody liked is known already: its title and pictures are enough. */
export const likedPost = (item: ContentItem): Post => ({
  open: () => openContent(item),
  author: mediaOf(item, 'article'),
  time: timeAgo(item.updated_at),
  title: item.title,
  ...picturesOrCover(item),
})

export const likedVideo = (item: ContentItem): Post => ({
  ...likedPost(item),
  open: () => openContent(item, { ownPlayer: true }),
  author: authorOf(item, 'article'),
})

/** What somebody looked at: of its pictures the first three, or the first alone. */
export function visitedPost(item: ContentItem): Post {
  const pictures = picturesOf(item)
  return {
    open: () => openContent(item, { ownPlayer: true }),
    author: mediaOf(item, isVideo(item) ? 'article' : 'feed'),
    time: timeAgo(item.updated_at),
    title: item.title,
    text: item.puretext,
    ...(isVideo(item) ? { cover: videoCover(item) } : { pictures: pictures.slice(0, pictures.length < 3 ? 1 : 3) }),
  }
}

/** A post of the community, with all its pictures and the treatments that it mentions. */
export const feedPost = (item: ContentItem): Post => ({
  open: () => openContent(item),
  author: { ...authorOf(item), open: authorPage(item) },
  time: item.update_at || timeAgo(item.updated_at || item.created_at),
  title: item.title,
  text: item.description,
  ...picturesOrCover(item),
  note: isVideo(item) ? timeAgo(item.updated_at || item.created_at) : undefined,
  goods: item.goods?.map(({ id, name, sale_price, companys_name, gallery }) => ({ id, name, price: sale_price, seller: companys_name, picture: gallery?.[0] })),
})

/** A post or diary in two columns. */
export interface Tile {
  open: () => void
  title: string
  cover?: string
  /** Instead of a cover. */
  words?: string
  isVideo?: boolean
  /** At the foot of the cover: "6张". */
  mark?: string
  /** A tag on the cover: "消费后日记". */
  tag?: string
  /** Instead of its writer: "8604次播放". */
  note?: string
  author?: Writer
  liked: boolean
  likes?: number
}

const galleryTile = (item: ContentItem): Tile => ({
  open: () => (item.gallery?.length ? openContent(item) : msg('该图册暂无内容')),
  title: item.title,
  cover: coverOf(item),
  words: item.puretext || item.description || item.title,
  mark: `${item.gallery?.length || picturesOf(item).length}张`,
  author: { ...authorOf(item), open: memberPage(item.creator_id) },
  liked: !!item.like_id,
  likes: item.like_num,
})

const shortVideoTile = (item: ContentItem): Tile => ({
  open: () => openContent(item, { ownPlayer: true }),
  title: item.title,
  cover: videoCover(item),
  isVideo: true,
  note: item.video_play_num ? `${item.video_play_num}次播放` : '',
  liked: !!item.like_id,
  // Without likes the heart stands alone
  likes: item.like_num || undefined,
})

/** A gallery or a short video. */
export const mediaTile = (item: ContentItem): Tile => (isVideo(item) ? shortVideoTile(item) : galleryTile(item))

/** What a post without pictures shows in their place. */
export const firstWords = ({ content, name = '' }: Partial<Pick<DiaryEntry, 'content' | 'name'>>) => wordsOf(content).trim() || name

/** Signs such as `&lt;` are read as well, and nothing of it can be markup again. */
const wordsOf = (html = '') => new DOMParser().parseFromString(html.replace(/<[^>]*>/g, ' '), 'text/html').body.textContent

/** `name` is the diary's title; in clinics' lists, which have a `title` besides, it is the writer's name. */
const headOf = ({ name, title, creator_name }: DiaryEntry) => ({
  title: title || name,
  writer: creator_name || (title && title !== name ? name : ''),
})

export function diaryTile(diary: DiaryEntry): Tile {
  const { title, writer } = headOf(diary)
  return {
    open: () => push('/pagesA/news-detail/dairy-detail', { id: diary.id }),
    title,
    cover: picturesOf(diary)[0],
    words: firstWords({ content: diary.content, name: title }),
    tag: diary.consume_voucher === 1 ? '消费后日记' : undefined,
    author: { name: writer, avatar: diary.creator_avatar, open: memberPage(diary.creator_id) },
    liked: !!diary.like_id,
    likes: diary.like_num,
  }
}
