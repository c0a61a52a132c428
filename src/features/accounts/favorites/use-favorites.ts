import { reactive } from 'vue'
import { batchGoodsFavorite, getGoodsFavoriteList, saveGoodsFavorite } from '@/api/goods'
import { goodsfavorite } from '@/api/local-shop'
import type { PagedWithMeta } from '@/api/request'
import type { FavoriteGoods } from '@/api/types/goods'
import { msg } from '@/runtime/feedback'
import type { GoodsCardData } from '@/shared/cards/goods'
import { onReturn } from '@/shared/loading/on-return'
import { usePagedList } from '@/shared/loading/use-paged-list'

/** Clinics' treatments ("医美") and shops' services ("生美") stand in one list; their ids may be the same. */
const isService = ({ favorite_type }: FavoriteGoods) => favorite_type.name === '生美'
export const keyOf = (favorite: FavoriteGoods) => `${favorite.favorite_type.name} ${favorite.id}`

export function cardOf(favorite: FavoriteGoods): GoodsCardData {
  const deleted = favorite.is_deleted === 1
  const picture = isService(favorite) ? favorite.image_url : deleted ? 'static/product/icon_goods_lose.png' : favorite.sku?.image_url
  return {
    id: favorite.id,
    name: favorite.name ?? '',
    image: picture ?? null,
    price: String(favorite.sku?.sale_price || favorite.sale_price || ''),
    by: favorite.company?.name ?? favorite.store_name,
    distance: favorite.distance,
    offShelf: !deleted && favorite.is_sale === 0,
    deleted,
    page: isService(favorite) ? '/pagesC/life/goods-detail' : undefined,
  }
}

export function useFavorites() {
  const list = usePagedList<PagedWithMeta<FavoriteGoods>, FavoriteGoods>((page) => getGoodsFavoriteList({ page, limit: 6 }), { limit: 6, rowKey: keyOf })
  onReturn(list.reload)
  /** Keys of those that are ticked for removal. */
  const selected = reactive(new Set<string>())

  /** Answers whether the favourite is gone. */
  async function removeOne(favorite: FavoriteGoods): Promise<boolean> {
    let { state, message } = await toggle(favorite)
    // Somebody who took it back on its own page has just kept it anew
    if (state === 'kept') ({ state, message } = await toggle(favorite))
    if (state !== 'kept') msg(message)
    if (state === 'gone') list.remove([favorite])
    return state === 'gone'
  }

  async function removeAll(leaving: readonly FavoriteGoods[]) {
    const { data: reply } = await batchGoodsFavorite({ arr_goods_id: leaving.map(({ id, favorite_type }) => ({ id, type: favorite_type.value })) })
    if (reply.code !== 0) return msg(reply.message)
    selected.clear()
    list.remove(leaving)
  }

  return { list, selected, removeOne, removeAll }
}

interface Toggled {
  state: 'gone' | 'kept' | 'refused'
  message?: string
}

async function toggle(favorite: FavoriteGoods): Promise<Toggled> {
  if (isService(favorite)) {
    const { data: reply } = await goodsfavorite({ id: favorite.id })
    if (reply.code !== 0) return { state: 'refused', message: reply.message }
    return { state: reply.data?.isfavorite ? 'kept' : 'gone', message: '取消收藏成功' }
  }
  const { data: reply } = await saveGoodsFavorite({ goods_id: favorite.id })
  if (reply.status_code !== 0) return { state: 'refused', message: reply.message }
  return { state: reply.data?.favorite ? 'kept' : 'gone', message: reply.message }
}
