import type { Id } from '@/api/types/common'
import { push } from '@/runtime/navigation'
import { accountName } from '../settings'
import { defaultPicture } from '../pictures/picture'

/** Numbers of the author kinds, as the follow request takes them. */
export const authorType = { member: 0, hospital: 1, doctor: 2, media: 3, platform: 4, factory: 5, association: 6 } as const
/** Of those who work in local shops. The platform has the same number, but no id. */
export const technicianType = 4
export type AuthorKind = keyof typeof authorType

interface AuthorRecord {
  id?: Id
  name?: string | null
  avatar?: string | null
  logo?: string | null
  image?: string | null
  follow_state?: unknown
}

/** The author fields of a piece of content: an id and a record for each kind that may have written it. */
export interface Authored {
  creator_id?: Id | null
  creator?: AuthorRecord | null
  company_id?: Id | null
  company?: AuthorRecord | null
  doctor_id?: Id | null
  doctor?: AuthorRecord | null
  media_id?: Id | null
  media?: AuthorRecord | null
  factory_id?: Id | null
  factory?: AuthorRecord | null
  association_id?: Id | null
  associations?: AuthorRecord | null
  /** Stands alone in the lists of one member. */
  creatorInfo?: AuthorRecord | null
  /** Written when this user follows the author, or no longer does. */
  focu_state?: number | null
}

export interface AuthorShown {
  kind: AuthorKind
  type: number
  /** 0 for the platform. */
  id: Id
  name: string
  /** A path or a full address, never empty. */
  avatar: string
  followed: boolean
}

const fields = {
  member: ['creator_id', 'creator', defaultPicture.member],
  hospital: ['company_id', 'company', defaultPicture.hospital],
  doctor: ['doctor_id', 'doctor', defaultPicture.doctor],
  media: ['media_id', 'media', defaultPicture.member],
  factory: ['factory_id', 'factory', defaultPicture.member],
  association: ['association_id', 'associations', defaultPicture.member],
} as const

/** Content can carry several authors. Which one is shown depends on where: the first that is there wins. */
const orders = {
  /** Lists of the feed. */
  feed: ['member', 'hospital', 'doctor', 'media', 'factory', 'association'],
  /** Articles, galleries and lists of what a user liked. */
  article: ['member', 'doctor', 'hospital', 'media'],
  /** Videos: who appears in them goes before who posted them. */
  video: ['doctor', 'member', 'hospital', 'media'],
  shortVideo: ['doctor', 'member', 'hospital'],
} as const satisfies Record<string, (keyof typeof fields)[]>

export function authorOf(item: Authored, order: keyof typeof orders = 'feed'): AuthorShown {
  // Videos name their people by the records alone
  const byRecord = order === 'video' || order === 'shortVideo'
  const records = byRecord ? item : { ...item, creator: item.creator ?? item.creatorInfo }
  for (const kind of orders[order]) {
    const [idField, recordField, picture] = fields[kind]
    const author = records[recordField]
    const id = item[idField] ?? author?.id ?? 0
    const isThere = byRecord && kind !== 'media' ? !!author : Number(id) > 0
    if (!isThere) continue
    return {
      kind,
      type: authorType[kind],
      id: byRecord ? (author?.id ?? id) : id,
      name: author?.name ?? '',
      avatar: author?.avatar || author?.logo || author?.image || picture,
      followed: !!(item.focu_state ?? author?.follow_state),
    }
  }
  const { creatorInfo } = item
  if (creatorInfo?.name) {
    const avatar = creatorInfo.image || defaultPicture.member
    return { kind: 'member', type: authorType.member, id: 0, name: creatorInfo.name, avatar, followed: false }
  }
  return { kind: 'platform', type: authorType.platform, id: 0, name: accountName, avatar: defaultPicture.platform, followed: false }
}

// Who wrote something leads to a page, or nowhere: then there is nothing to tap

type Home = '/pagesA/news-detail/createArticle/my-info' | '/pagesA/news-detail/media_center' | '/pagesB/doctor/index' | '/pagesB/hospital/index'

const opener = (path: Home, id?: Id | null) => (id && Number(id) > 0 ? () => push(path, { id }) : undefined)

export const memberPage = (id?: Id | null) => opener('/pagesA/news-detail/createArticle/my-info', id)
export const mediaPage = (id?: Id | null) => opener('/pagesA/news-detail/media_center', id)
const doctorPage = (id?: Id | null) => opener('/pagesB/doctor/index', id)
const clinicPage = (id?: Id | null) => opener('/pagesB/hospital/index', id)

/** A member's page goes first. Doctors and clinics are opened from what they published themselves. */
export function authorPage({ creator_id, doctor_id, company_id, release_type }: Authored & { release_type?: Id }) {
  return memberPage(creator_id) ?? (Number(release_type) === 2 ? doctorPage(doctor_id) : Number(release_type) === 1 ? clinicPage(company_id) : undefined)
}
