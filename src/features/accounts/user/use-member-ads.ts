import { adMyLists } from '@/api/user-centre'
import { onShow } from '@/runtime/page'
import { useRecord } from '@/shared/loading/use-record'

/** The member advert and the blocks of the member channel, as the company has published them. */
export function useMemberAds() {
  const ads = useRecord(adMyLists, { immediate: false })
  // The tab lives as long as the app: what failed to come once may come the next time it shows
  onShow(() => {
    if (!ads.data) void ads.load()
  })
  return ads
}
