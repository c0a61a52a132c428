import { computed, shallowRef, watch } from 'vue'
import { getGoodsInfo } from '@/api/goods'
import type { Id, Position } from '@/api/types/common'
import type { Goods } from '@/api/types/goods'
import { hideKeyboard } from '@/phone/keyboard'
import { currentPosition } from '@/phone/location'
import { withLoading } from '@/runtime/feedback'
import { onUnload } from '@/runtime/page'
import { noAnswer } from '@/shared/answer'
import { footprintOf, keepGuestFootprint } from '@/shared/footprints'
import { useSession } from '@/store/session'
import { mainSku } from './sku'

/** The page waits for the position, and a permission question may never be answered. */
const positionLimit = 2000

/** Why there is nothing to show, and whether asking again can help. */
interface Failure {
  text: string
  again: boolean
}

/** Clinics paste from everywhere: their colours and fixed sizes would tear the page apart. */
const withoutStyles = (html: string | null | undefined) => (html ?? '').replace(/\sstyle\s*=\s*"[^"]*"/gi, '')

/** The goods and the SKU that the page shows and sells. */
export function useGoods(goodsId: Id, onGoods: (goods: Goods, position: Position) => void) {
  const session = useSession()
  const goods = shallowRef<Goods>()
  const failure = shallowRef<Failure>()
  const chosen = shallowRef<Id>()
  const sku = computed(() => goods.value?.skus.find(({ id }) => id === chosen.value) ?? mainSku(goods.value?.skus ?? []))

  let position: Position = {}
  let newest = 0

  async function fetchGoods() {
    const mine = ++newest
    const reply = await getGoodsInfo({ goods_id: goodsId, lat: position.latitude ?? '', lng: position.longitude ?? '' }).then(
      ({ data }) => data,
      () => undefined,
    )
    if (mine !== newest) return
    if (!reply) {
      failure.value = { text: noAnswer, again: true }
    } else if (reply.status_code !== 0) {
      failure.value = { text: reply.message || '该商品不存在', again: false }
    } else {
      goods.value = { ...reply.data, desc: withoutStyles(reply.data.desc) }
      onGoods(reply.data, position)
    }
  }

  async function open() {
    position = await currentPosition('gcj02', positionLimit).catch(() => ({}))
    await fetchGoods()
    if (goods.value) keepGuestFootprint(footprintOf.goods, goods.value.id)
  }

  // Somebody who goes back is not held up by what they left
  const left = new Promise<void>((leave) => onUnload(leave))

  function load() {
    failure.value = undefined
    hideKeyboard()
    return withLoading(() => Promise.race([open(), left]), '加载中')
  }

  // Favourites and likes are the user's own
  watch(() => session.userInfo.id, fetchGoods)

  return { goods, sku, failure, load, choose: (id: Id) => (chosen.value = id) }
}
