import { computed, watch } from 'vue'
import { getGoodsInfo } from '@/api/goods'
import type { Id, Position } from '@/api/types/common'
import type { Goods } from '@/api/types/goods'
import { hideKeyboard } from '@/phone/keyboard'
import { currentPosition } from '@/phone/location'
import { footprintOf, useGuestFootprint } from '@/shared/visits/footprints'
import { useKept } from '@/runtime/memory'
import { useRecord } from '@/shared/loading/use-record'
import { mainSku } from './sku'

/** The page waits for the position, and a permission question may never be answered. */
const positionLimit = 2000

/** The goods and the SKU that the page shows and sells. */
export function useGoods(goodsId: Id, onGoods: (goods: Goods, position: Position) => void) {
  let position: Position | undefined

  const record = useRecord(async () => {
    position ??= await currentPosition('gcj02', positionLimit).catch(() => ({}))
    return getGoodsInfo({ goods_id: goodsId, lat: position.latitude ?? '', lng: position.longitude ?? '' })
  })
  const goods = computed(() => record.data && complete(record.data))
  const chosen = useKept<Id | undefined>('sku', undefined)
  const sku = computed(() => goods.value?.skus.find(({ id }) => id === chosen.value) ?? mainSku(goods.value?.skus ?? []))

  watch(goods, (loaded) => loaded && onGoods(loaded, position ?? {}))
  useGuestFootprint(footprintOf.goods, () => goods.value)

  hideKeyboard()

  return { record, goods, sku, choose: (id: Id) => (chosen.value = id) }
}

/** A server may leave out what a goods does not have. */
const complete = (goods: Partial<Goods> & Pick<Goods, 'id' | 'name'>): Goods => ({
  ...goods,
  desc: goods.desc ?? '',
  favorite: goods.favorite ?? false,
  gallery: goods.gallery ?? [],
  projects: goods.projects ?? [],
  skus: goods.skus ?? [],
  company: goods.company ?? { id: '', name: '' },
})
