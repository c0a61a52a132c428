import type { Named } from '@/api/types/common'
import type { MemberHome } from '@/api/types/diary'
import { push } from '@/runtime/navigation'
import { handOver, openWith } from '@/shared/hand-over/hand-over'

/** Whose album it is: the page shows them at once. */
export const albumOwner = handOver<MemberHome>()

export const openAlbum = (member: MemberHome, { id }: Named) =>
  openWith(albumOwner, member, () => push('/pagesA/news-detail/dairy-project', { id, user_id: member.id }))
