/*
 * Gathers the endpoints around treatments: the detail page, the searchable list, suggestions from
 * nearby clinics, favourites, the share poster and the project encyclopaedia, with the evaluation
 * endpoints appended. Most look up a record by an id from the request and refuse if it is absent.
 * Several also leave a trace for the user, such as a footprint, a mark or a deed, and do so only
 * after the lookup has succeeded.
 */
import { keepPoster } from '../../files/posters'
import { get, signedIn } from '../../frame/endpoints'
import { ok, pagedWithMeta, pageOf, refuse, withRows } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { couponById } from '../../records/coupons'
import { noteDeed } from '../../records/deeds'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { toggleMark } from '../../records/marks'
import { only } from '../../records/only'
import { projects } from '../../records/projects'
import { goodsCard, goodsRow, mainSku, treatments } from '../../records/treatments'
import { evaluationEndpoints } from './evaluations'
import { hotCombos } from './hot-combos'
import { goodsInfo } from './info'
import { askedGoods } from '../../records/goods-search'

export const goods = [
  get('/get_goods_info', (call) => {
    const { world, userId, params } = call
    const treatment = treatments(world).find(params.number('goods_id'))
    // Only missing or deleted treatments are refused. One that is merely off sale still opens, and
    // its `is_sale` tells the page so.
    if (!treatment || treatment.is_deleted) return refuse('该商品不存在')
    // The footprint comes after the check, so a refused request never enters the user's history.
    leaveFootprint(world, userId, footprintOf.goods, treatment.id)
    return ok(goodsInfo(call, treatment))
  }),

  get('/get_goods_list', (call) => {
    // Paging comes before the rows are built, so the card and its extra fields are worked out for
    // the treatments of the page, not for the whole search result.
    const page = pageOf(askedGoods(call.world, call.params), call.params)
    // Without a matching coupon, or with an empty remark, the `couponNote` key is left out of the
    // meta data altogether.
    const couponNote = couponById(call.params.number('coupon_id'))?.remark
    return pagedWithMeta(
      withRows(page, (treatment) => ({
        ...goodsCard(call, treatment),
        ...only(goodsRow(call, treatment), 'gallery', 'sale_price', 'company.name', 'company.is_audit', 'company.latitude', 'company.longitude'),
      })),
      { ...(couponNote && { couponNote }) },
    )
  }),

  get('/goods_info/hotcombos', (call) => {
    const clinic = clinics(call.world).find(call.params.number('company_id'))
    // An unknown clinic gives an empty list here, not a refusal.
    return ok(clinic ? hotCombos(call, clinic) : [])
  }),

  get(
    '/save_goods_favorite',
    signedIn(({ world, userId, params }) => {
      const treatment = treatments(world).find(params.number('goods_id'))
      if (!treatment) return refuse('该商品不存在')
      // The result is the state after the toggle, which decides both the flag and the message. The
      // same request sent twice restores the first state.
      const kept = toggleMark(world, 'favorite', userId, 'treatment', treatment.id)
      return ok({ favorite: Number(kept) }, { message: kept ? '收藏成功' : '已取消收藏' })
    }),
  ),

  get('/myinvite/goods', ({ world, userId, params }) => {
    const treatment = treatments(world).find(params.number('id'))
    if (!treatment || treatment.is_deleted) return refuse('该商品不存在')
    // A treatment may have no main sku; the poster then gets an empty price and no old price.
    const sku = mainSku(treatment)
    const file = keepPoster(world, {
      headline: '发现一个好项目',
      note: clinics(world).find(treatment.company_id)?.name ?? '',
      picture: treatment.gallery[0] ?? '',
      name: treatment.name,
      price: sku?.sale_price ?? '',
      old_price: sku?.market_price,
      call: '打开 Lumivey，看看详情',
      link: `/pages/goods/goods?id=${treatment.id}`,
    })
    noteDeed(world, userId, 'poster')
    return ok({ file })
  }),

  get('/project/get_wiki', ({ world, userId, params }) => {
    const project = projects(world).find(params.number('id'))
    // The deed is noted only for a project that exists, so asking for unknown ids does not count
    // as reading.
    if (project) noteDeed(world, userId, 'wiki')
    return project ? ok(project) : refuse('暂无该项目的百科')
  }),

  ...evaluationEndpoints,
]
