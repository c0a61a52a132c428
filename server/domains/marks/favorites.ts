/*
 * Lists and changes a member's favourites, which are marks of two kinds: treatments and shop
 * services. The marks of both are merged by time and paged, and only then are the rows of that
 * page looked up. Each row carries its `favorite_type`, and the app sends that value back with the
 * id to remove entries, since an id alone doesn't tell the kind.
 */
import { get, post, signedIn } from '../../frame/endpoints'
import { ok, pagedWithMeta, pageOf, refuse } from '../../frame/reply'
import { markedBy, removeMark, toggleMark } from '../../records/marks'
import type { Reader } from '../../records/reader'
import { serviceRow, services } from '../../records/shops'
import { goodsRow, treatments } from '../../records/treatments'
import { only } from '../../records/only'

/** The two kinds of favourites, as `favorite_type` tells them apart. */
const kinds = {
  treatment: { value: 1, name: '医美' },
  service: { value: 2, name: '生美' },
} as const
type FavoriteKind = keyof typeof kinds

/**
 * Gives undefined when the record can't be found. `is_sale` and `is_deleted` are part of the row,
 * so the app can show a favourite that is no longer for sale.
 */
function rowOf(reader: Reader, kind: FavoriteKind, id: number) {
  if (kind === 'treatment') {
    const treatment = treatments(reader.world).find(id)
    return (
      treatment && {
        ...only(goodsRow(reader, treatment), 'id', 'name', 'is_sale', 'is_deleted', 'sku.image_url', 'sku.sale_price'),
        favorite_type: kinds.treatment,
      }
    )
  }
  const service = services(reader.world).find(id)
  return service && { ...only(serviceRow(reader, service), 'id', 'name', 'is_sale', 'is_deleted', 'image_url', 'sale_price'), favorite_type: kinds.service }
}

/**
 * Marks are fetched by kind, so the joined list has to be sorted again by time, the latest first.
 */
const favoritesOf = ({ world, userId }: Reader) =>
  (['treatment', 'service'] as const)
    .flatMap((kind) => markedBy(world, 'favorite', userId, kind).map(({ id, at }) => ({ kind, id, at })))
    .toSorted((one, other) => other.at - one.at)

/**
 * Entries come from the request unchecked. A text or null is dropped here, while `id` and `type`
 * stay unknown and are converted where they are used.
 */
const isPicked = (picked: unknown): picked is { id: unknown; type: unknown } =>
  typeof picked === 'object' && picked !== null && 'id' in picked && 'type' in picked

export const favorites = [
  get(
    '/get_goods_favorite_list',
    signedIn((call) => {
      const page = pageOf(favoritesOf(call), call.params)
      // A mark whose record is gone leaves its page one row shorter; the paging numbers still
      // count it.
      return pagedWithMeta({ ...page, rows: page.rows.flatMap(({ kind, id }) => rowOf(call, kind, id) ?? []) })
    }),
  ),

  post(
    '/lifebeauty/goodsfavorite',
    signedIn(({ world, userId, params }) => {
      const service = services(world).find(params.number('id'))
      if (!service) return refuse('该商品不存在')
      const isfavorite = toggleMark(world, 'favorite', userId, 'service', service.id)
      return ok({ isfavorite }, { message: isfavorite ? '收藏成功' : '取消收藏成功' })
    }),
  ),

  /** Removes what was picked from the list, of either kind. */
  post(
    '/batch_goods_favorite',
    signedIn(({ world, userId, params }) => {
      const picked = params.list('arr_goods_id').filter(isPicked)
      if (!picked.length) return refuse('请选择要删除的收藏')
      for (const { id, type } of picked) {
        // Just the value 2, as number or text, means a service; other values count as a treatment.
        const kind = Number(type) === kinds.service.value ? 'service' : 'treatment'
        // Removes instead of toggling, so a batch that is sent twice doesn't bring the favourites
        // back.
        removeMark(world, 'favorite', userId, kind, Number(id))
      }
      return ok(null, { message: '删除成功' })
    }),
  ),
]
