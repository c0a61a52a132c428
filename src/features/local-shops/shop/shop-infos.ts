import { lifebeautyStoredetail } from '@/api/local-shop'
import type { Shop } from '@/api/types/shop'
import { handOver } from '@/shared/hand-over/hand-over'
import { useHandedRecord } from '@/shared/hand-over/use-handed-record'

/** From the shop's page to those behind it. */
export const shopInfos = handOver<Shop>()

export const useShopInfos = (id = '') =>
  useHandedRecord(shopInfos, async () => {
    const answer = await lifebeautyStoredetail({ id })
    return { ...answer, data: { ...answer.data, data: answer.data.data?.detail } }
  })
