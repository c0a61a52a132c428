import { shallowRef } from 'vue'
import type { MemberAds } from '@/api/types/home'
import { adMyLists } from '@/api/user-centre'

/** The member advert and the blocks of the member channel, as the company has published them. */
export function useMemberAds() {
  const ads = shallowRef<Partial<MemberAds>>({})
  adMyLists().then(
    ({ data: reply }) => {
      if (reply.code === 0) ads.value = reply.data
    },
    () => {},
  )
  return ads
}
