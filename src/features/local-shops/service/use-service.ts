import { computed, watch } from 'vue'
import { lifebeautyGooddetail } from '@/api/local-shop'
import type { Id } from '@/api/types/common'
import { footprintOf, useGuestFootprint } from '@/shared/visits/footprints'
import { useFavorite } from '@/shared/goods/use-favorite'
import { whereabouts } from '@/shared/location/record'
import { useRecord } from '@/shared/loading/use-record'

/** The service that the page shows, and whether it is kept. */
export function useService(id: Id) {
  const place = whereabouts()
  const record = useRecord(() => lifebeautyGooddetail({ id, ...place }))
  const { favorite, toggle, setKept } = useFavorite(id, '生美', record)

  watch(
    () => record.data,
    (service) => service && setKept(!!service.isfavorite),
  )
  useGuestFootprint(footprintOf.shopGoods, () => record.data)

  /** How many people keep it; whoever taps the heart counts at once. */
  const favorites = computed(() => {
    const { favorite_num, isfavorite } = record.data ?? {}
    return favorite_num === undefined ? undefined : favorite_num + Number(favorite.value) - Number(!!isfavorite)
  })

  return { record, service: computed(() => record.data), favorite, favorites, toggle }
}
