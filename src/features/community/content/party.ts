import type { Id } from '@/api/types/common'
import type { ContentItem } from '@/api/types/content'
import { authorType } from '@/shared/people/authors'

const parties = [
  ['creator', 'creator_id', authorType.member],
  ['doctor', 'doctor_id', authorType.doctor],
  ['company', 'company_id', authorType.hospital],
  ['media', 'media_id', authorType.media],
] as const

/** Whom one follows from a post: of several authors not always the one who is shown. Nobody for posts of the platform. */
export function partyOf(item: ContentItem, kind?: number): { id: Id; type: number } | undefined {
  const found = parties.find(([, , type]) => type === kind) ?? parties.find(([record]) => item[record])
  if (!found) return undefined
  const [record, idField, type] = found
  const id = item[record]?.id ?? (item[record] && item[idField])
  return id ? { id, type } : undefined
}
