/*
 * Serves the sale of an activity: its texts and times, the cities and projects to filter by, and
 * pages of its goods. The endpoints find the sale by activity_id and refuse if there is none.
 * goodsOf joins the items with their present treatment and clinic, and both the filters and the
 * list start from it, so no city or project is offered whose goods are all gone. rowOf then adds
 * the stock and what the caller has bought.
 */
import type { ActivityGoods } from '@/api/types/goods'
import { get, type Call } from '../../frame/endpoints'
import { ok, pagedInside, pageOf, refuse, withRows } from '../../frame/reply'
import { activitySales, stockOf, type ActivitySale } from '../../records/activity-sales'
import { areaName } from '../../records/areas'
import { clinics } from '../../records/clinics'
import { runsStill } from '../../records/group-buys'
import { projects } from '../../records/projects'
import { dateTimeText } from '../../records/times'
import { isOnSale, mainSku, soldOf, treatments } from '../../records/treatments'
import type { World } from '../../world'

/** What a sale still has to offer: clinics may have taken a treatment back meanwhile. */
const goodsOf = (world: World, { goods }: ActivitySale) =>
  goods.flatMap((item) => {
    // flatMap drops an item for which an empty array is returned: one without a treatment or
    // clinic, or not on sale. The price is read from the main SKU at each call, so a changed price
    // shows at once.
    const treatment = treatments(world).find(item.goods_id)
    const clinic = clinics(world).find(treatment?.company_id ?? 0)
    return treatment && clinic && isOnSale(world, treatment) ? [{ ...item, treatment, clinic, price: mainSku(treatment)?.sale_price ?? '' }] : []
  })

type Goods = ReturnType<typeof goodsOf>[number]

/** By the app's numbers; any other keeps the order of the sale. */
const orders: Record<number, (one: Goods, other: Goods) => number> = {
  2: (one, other) => soldOf(other.treatment) - soldOf(one.treatment),
  // Prices are texts and are compared as numbers; the empty text of a treatment without a main SKU
  // counts as 0 and comes first.
  3: (one, other) => Number(one.price) - Number(other.price),
}

/**
 * Drops the suffix at the end of a name: 福州市 becomes 福州.
 */
const city = (code: number) => areaName(code).replace(/市$/, '')

/**
 * A Map keeps the first place of a key but its last value: ids 1, 2, 1 give two items, 1 before 2,
 * and for 1 the later of the two.
 */
const byId = <Item extends { id: number }>(items: Item[]): Item[] => [...new Map(items.map((item) => [item.id, item])).values()]

function rowOf({ world, userId }: Call, sale: ActivitySale, item: Goods): ActivityGoods {
  const { treatment, clinic, price } = item
  // left is the same for all callers, bought concerns this user. After their own purchase, with 14
  // pieces left, a member sees is_buy true but can_buy false.
  const { stock, left, bought } = stockOf(world, sale, item, userId)
  // stock_percentage is the share still left, rounded: 14 of 15 pieces give 93.
  return {
    id: treatment.id,
    imgurl: treatment.gallery[0] ?? '',
    name: treatment.name,
    city_name: city(clinic.city_id),
    company: clinic.name,
    sale_num: soldOf(treatment),
    sale_price: price,
    act_end: Number(!runsStill(world, sale)),
    is_buy: left > 0,
    can_buy: !bought,
    stock,
    remain_num: left,
    stock_percentage: Math.round((left / stock) * 100),
  }
}

const saleAsked = ({ world, params }: Call<'activity_id'>) => activitySales(world).find(params.number('activity_id'))

export const activityEndpoints = [
  get('/get_acitvity_info', (call) => {
    const sale = saleAsked(call)
    if (!sale) return refuse('该活动不存在')
    const { title, desc, starts_at, ends_at, activity_table } = sale
    return ok({
      activity_table,
      activity_info: { title, desc, star_time: dateTimeText(starts_at), end_time: dateTimeText(ends_at) },
      activity_success: runsStill(call.world, sale),
    })
  }),

  get('/get_city_and_project', (call) => {
    const sale = saleAsked(call)
    if (!sale) return refuse('该活动不存在')
    const goods = goodsOf(call.world, sale)
    // Several goods can share a city or a project, so byId thins them out to one entry per id.
    return ok({
      citys: byId(goods.map(({ clinic: { city_id } }) => ({ id: city_id, code: city_id, name: city(city_id) }))),
      projects: byId(goods.map(({ treatment }) => ({ id: treatment.project_id, name: projects(call.world).find(treatment.project_id)?.name ?? '' }))),
    })
  }),

  get('/get_activity_goods_list', (call) => {
    const { world, params } = call
    const sale = saleAsked(call)
    if (!sale) return refuse('该活动不存在')
    const cityId = params.number('city_id')
    const projectId = params.number('project_id')
    // The type has to match exactly, as it names the tab, whereas a city or project of 0 stands
    // for all.
    const found = goodsOf(world, sale).filter(
      ({ type, clinic, treatment }) =>
        type === params.text('type') && (!cityId || clinic.city_id === cityId) && (!projectId || treatment.project_id === projectId),
    )
    const order = orders[params.number('sort')]
    // Sorts before paging, so that a page is a cut from the whole order and not a page sorted in
    // itself.
    const page = pageOf(order ? found.toSorted(order) : found, params)
    return pagedInside(withRows(page, (item) => rowOf(call, sale, item)))
  }),
]
