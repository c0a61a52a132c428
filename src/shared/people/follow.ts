import { addOrCancelFocu, mediaInfoData } from '@/api/article'
import { homepageInform } from '@/api/diary'
import { doctorIndex } from '@/api/doctor'
import { companyInfo } from '@/api/hospital'
import { lifebeautyTechnicianinfo } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { tellMark } from '../changes/marks'
import { toggleTo } from '../changes/toggle-to'
import { useChange } from '../changes/use-change'
import { authorType, technicianType } from './authors'

/** As the server writes it: 1 followed, 0 not. */
export type Followed = 0 | 1

export interface Account {
  id: Id
  /** Its kind: see `authorType`. */
  type: number
}

/** What the server says of an account when somebody looks at its page. The platform has none, nor have manufacturers and associations. */
const pages: Record<number, (id: string) => Promise<unknown>> = {
  [authorType.member]: async (id) => (await homepageInform({ user_id: id })).data.data?.follow,
  [authorType.hospital]: async (id) => (await companyInfo({ id, platform: 1, limit: 2 })).data.data?.is_follow,
  [authorType.doctor]: async (id) => (await doctorIndex({ id })).data.data?.foucs,
  [authorType.media]: async (id) => (await mediaInfoData({ id })).data.is_focus,
  [technicianType]: async (id) => (await lifebeautyTechnicianinfo({ id })).data.data?.foucs,
}

/** Follows an account (1), or ends it (0). `changed` hears how it stands then; what could not be done is told here. */
export const useFollow = (changed: (followed: Followed, account: Account) => unknown) =>
  useChange({
    rule: 'asks',
    isDone: async ({ id, type }, wanted) => {
      const now = await pages[type]?.(String(id))
      return now !== undefined && Number(now) === wanted
    },
    send: ({ id, type }: Account, wanted: Followed) =>
      toggleTo(
        () => addOrCancelFocu({ id, type }),
        ({ data }) => data === 1 - wanted,
      ),
    accepts: ({ data }) => data === 0 || data === 1,
    done: ({ reply }, account, wanted) => {
      const followed = reply ? (reply.data === 1 ? 1 : 0) : wanted
      tellMark({ of: 'author', ...account, followed })
      return changed(followed, account)
    },
  })
