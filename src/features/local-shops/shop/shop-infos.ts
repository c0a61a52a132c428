import { lifebeautyStoredetail } from '@/api/local-shop'
import { usePage } from '@/runtime/page'
import { useHandedRecord } from '@/shared/loading/use-handed-record'

/** The shop that the page before showed. */
export function useShopInfos(id = '') {
  const { handed } = usePage('/pagesC/life/shops-infos', '/pagesC/life/goods-more')
  return useHandedRecord(
    () => handed.shop,
    async () => {
      const answer = await lifebeautyStoredetail({ id })
      return { ...answer, data: { ...answer.data, data: answer.data.data?.detail } }
    },
  )
}
