import type { Named } from '@/api/types/common'
import type { MemberHome } from '@/api/types/content'
import { getStorageSync, setStorage } from '@/phone/storage'
import { push } from '@/runtime/navigation'

/** The album's page shows whose it is: no endpoint tells it there. */
export function openAlbum(member: MemberHome, { id }: Named) {
  void setStorage('dairyOneInfo', member).catch(() => {})
  push('/pagesA/news-detail/dairy-project', { id })
}

export const albumOwner = (): MemberHome | undefined => getStorageSync('dairyOneInfo') || undefined
