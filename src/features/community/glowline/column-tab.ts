import type { ColumnTab } from '@/api/types/content'

/** Tabs that have a meaning of their own; the server may add others, which list posts. */
export const tabId = {
  followed: '1',
  recommended: '2',
  local: '3',
  videos: '4',
  shortVideos: '5',
  galleries: '6',
  topics: '8',
  questions: '9',
  diaries: '12',
} as const

export type PostPart = 'followed' | 'recommended' | 'videos' | 'shortVideos' | 'galleries' | 'topics' | 'cards'

/** Whether the server gave a tab lists of its own; all others show plain cards as well. */
const ownLists = [1, 2, 3]

/** How a tab shows its posts, from top to bottom. */
export function partsOf({ id, tpl, role_type }: ColumnTab): PostPart[] {
  const is = (name: keyof typeof tabId) => String(id) === tabId[name]
  const role = Number(role_type)
  const parts: [PostPart, boolean][] = [
    ['followed', is('followed')],
    ['recommended', is('recommended') || role === 2 || role === 3],
    ['videos', is('videos') || tpl === 'video'],
    ['shortVideos', is('shortVideos') || tpl === 'minvideo'],
    ['galleries', is('galleries') || tpl === 'image'],
    ['cards', !ownLists.includes(role)],
    ['topics', is('topics')],
  ]
  return parts.filter(([, isShown]) => isShown).map(([part]) => part)
}

/** What a tab asks of the list of posts, beside its own id. */
export function requestOf({ id }: ColumnTab, city?: number | string): object {
  switch (String(id)) {
    case tabId.followed:
      return { focu: 1, type: [1, 2], state: '关注' }
    case tabId.recommended:
      return { is_recom: 1, is_top: 2, is_hot: 2, type: [1, 2, 3], state: '推荐' }
    case tabId.local:
      return { city_id: city, type: [1, 2, 3], state: '本地' }
    case tabId.videos:
      return { type: [3], state: '长视' }
    case tabId.shortVideos:
      return { type: [4], state: '短视' }
    case tabId.galleries:
      return { type: [2], state: '图片' }
    default:
      return {}
  }
}

/** Which projects a tab offers as a filter. */
export const projectsOf = ({ role_type }: ColumnTab): number => ({ 2: 2, 3: 1 })[Number(role_type)] ?? 0

/** What a recommended feed is narrowed down to. What was never chosen is not sent. */
export interface FeedFilter {
  /** A national city code; 0 after a choice was taken back. */
  city_id?: number | string
  projectName?: string
  /** 0 as the server likes, 1 the most shared, 2 the latest. */
  sort?: number
}
