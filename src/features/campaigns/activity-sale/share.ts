import { computed } from 'vue'
import { linkTo } from '@/runtime/navigation'
import { pictureAddress } from '@/shared/pictures/picture'
import { shareLists } from '@/shared/share/share-lists'
import { useSession } from '@/store/session'

export const shareList = shareLists.page.map((entry) => (entry.provider === 'qq' ? { ...entry, text: 'QQ好友', image: 'static/partner/qq.png' } : entry))

/** What an activity sale looks like when it is shared. */
export function useSaleShare(id: string, titleOf: () => string | undefined) {
  const session = useSession()
  const path = linkTo('/pagesB/exercise/index', { id })
  const title = computed(() => titleOf() || '秒杀全场1元限量抢！')
  const shareData = computed(() => ({
    href: session.h5Url + path,
    title: title.value,
    imageUrl: pictureAddress('static/product/share-img.png'),
    summary: '双眼皮低至1元！更多超值特价不容错过，下单消费还送积分！',
  }))
  return { shareData, shared: () => ({ title: title.value, path }) }
}
