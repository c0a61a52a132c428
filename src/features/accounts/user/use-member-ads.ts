import { ref, shallowRef } from 'vue'
import type { MemberAds } from '@/api/types/home'
import { adMyLists } from '@/api/user-centre'
import { onShow } from '@/runtime/page'

/** The member advert and the blocks of the member channel, as the company has published them. */
export function useMemberAds() {
  const ads = shallowRef<Partial<MemberAds>>()
  const waiting = ref(true)

  // The tab lives as long as the app: what failed to come once may come the next time it shows
  onShow(async () => {
    if (ads.value) return
    const answer = await adMyLists().catch(() => undefined)
    if (answer?.data.code === 0) ads.value = answer.data.data ?? undefined
    waiting.value = false
  })
  return { ads, waiting }
}
