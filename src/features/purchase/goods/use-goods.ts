import { computed, shallowRef } from 'vue'
import { getGoodsInfo } from '@/api/goods'
import type { Id } from '@/api/types/common'
import type { Goods } from '@/api/types/goods'
import { hideKeyboard } from '@/phone/keyboard'
import { currentPosition } from '@/phone/location'
import { withLoading } from '@/runtime/feedback'
import { onShow, onUnload } from '@/runtime/page'
import { footprintOf, keepGuestFootprint } from '@/shared/guest-footprints'
import { useSession } from '@/store/session'
import { mainSku } from './sku'

/** The page waits for the position, and a permission question may never be answered. */
const positionLimit = 2000

interface Coordinates {
  latitude?: number
  longitude?: number
}

/** The goods and the SKU that the page shows and sells. */
export function useGoods(goodsId: Id, onGoods: (goods: Goods, position: Coordinates) => void) {
  const session = useSession()
  const goods = shallowRef<Goods>()
  /** Why there is nothing to show. */
  const failure = shallowRef('')
  const chosen = shallowRef<Id>()
  const sku = computed(() => goods.value?.skus.find(({ id }) => id === chosen.value) ?? mainSku(goods.value?.skus ?? []))

  let position: Coordinates = {}
  let loadedFor = ''

  async function fetchGoods(): Promise<string> {
    const user = (loadedFor = session.access_token)
    try {
      const { data: reply } = await getGoodsInfo({ goods_id: goodsId, lat: position.latitude ?? '', lng: position.longitude ?? '' })
      if (user !== loadedFor) return ''
      if (reply.status_code !== 0) return reply.message || '商品不存在'
      goods.value = reply.data
      onGoods(reply.data, position)
      return ''
    } catch {
      return '网络异常，请稍后再试'
    }
  }

  async function open() {
    position = await currentPosition('gcj02', positionLimit).catch(() => ({}))
    failure.value = await fetchGoods()
    if (goods.value) keepGuestFootprint(footprintOf.goods, goods.value.id)
  }

  // Somebody who goes back is not held up by what they left
  const left = new Promise<void>((leave) => onUnload(leave))

  function load() {
    failure.value = ''
    hideKeyboard()
    return withLoading(() => Promise.race([open(), left]), '加载中')
  }

  // Favourites and likes are the user's own
  onShow(() => {
    if (goods.value && loadedFor !== session.access_token) void fetchGoods()
  })

  return { goods, sku, failure, load, choose: (id: Id) => (chosen.value = id) }
}
