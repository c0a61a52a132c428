import { computed, reactive } from 'vue'
import { batchGoodsFavorite, getGoodsFavoriteList } from '@/api/goods'
import type { PagedWithMeta } from '@/api/request'
import type { FavoriteGoods } from '@/api/types/goods'
import type { GoodsCardData } from '@/shared/cards/goods'
import { useChange } from '@/shared/changes/use-change'
import { useKeeping } from '@/shared/goods/use-keeping'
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

/** `removed` runs when one favourite is gone. */
export function useFavorites(removed: () => void) {
  const list = usePagedList<PagedWithMeta<FavoriteGoods>, FavoriteGoods>((page) => getGoodsFavoriteList({ page, limit: 6 }), { limit: 6, rowKey: keyOf })
  /** Keys of those that are ticked for removal. */
  const selected = reactive(new Set<string>())

  const one = useKeeping((kept, { kind, id }) => {
    if (kept) return
    list.remove(list.rows.filter((row) => keyOf(row) === `${kind} ${id}`))
    removed()
  })

  const several = useChange({
    rule: 'overwrites',
    send: (leaving: readonly FavoriteGoods[]) =>
      batchGoodsFavorite({ arr_goods_id: leaving.map(({ id, favorite_type }) => ({ id, type: favorite_type.value })) }),
    refusal: () => '删除失败，请重试',
    done(_outcome, leaving) {
      selected.clear()
      list.remove(leaving)
    },
  })

  return {
    list,
    selected,
    busy: computed(() => one.busy.value || several.busy.value),
    removeOne: (favorite: FavoriteGoods) => one.run({ id: favorite.id, kind: isService(favorite) ? '生美' : '医美' }, false),
    removeTicked: () => several.run(list.rows.filter((favorite) => selected.has(keyOf(favorite)))),
  }
}
