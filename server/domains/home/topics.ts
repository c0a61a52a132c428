/*
 * Builds the page of a themed campaign from a fixed description and a live search for goods. The
 * request's `id` picks the description, whose keyword goes to the goods search together with the
 * city; the result is sorted, cut and written into blocks that the app shows in the order of the
 * array.
 */
import type { TopicGoods } from '@/api/types/home'
import { get } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok, refuse } from '../../frame/reply'
import { clinics } from '../../records/clinics'
import { askedGoods } from '../../records/goods-search'
import { mainSku, soldOf, type Treatment } from '../../records/treatments'
import type { World } from '../../world'

/** Pages that the company makes for a while; links and notices lead to them. */
const pages: Record<number, { title: string; keyword: string; banners: string[]; rows: string[][] }> = {
  1: {
    title: '换季养肤周',
    keyword: '补水',
    banners: ['4/换季养肤周/补水清洁 一次做对', '10/晒后先降温/一周内不做光电'],
    rows: [
      ['treatment/40.jpg', 'treatment/39.jpg'],
      ['treatment/17.jpg', 'treatment/28.jpg'],
    ],
  },
  2: {
    title: '笑得出来的牙',
    keyword: '口腔专区',
    banners: ['6/笑得出来的牙/洁牙 美白 矫正'],
    rows: [['treatment/67.jpg', 'treatment/10.jpg', 'treatment/11.jpg']],
  },
}

/** By the `sort` that the app sends. */
const orders: Record<number, (one: Treatment, other: Treatment) => number> = {
  1: (one, other) => soldOf(one) - soldOf(other),
  2: (one, other) => soldOf(other) - soldOf(one),
  3: (one, other) => priceOf(one) - priceOf(other),
  4: (one, other) => priceOf(other) - priceOf(one),
}
/**
 * Compares as numbers, because as text "980" would come after "1200".
 */
const priceOf = (treatment: Treatment) => Number(mainSku(treatment)?.sale_price)

/**
 * A missing clinic, price or picture becomes an empty string instead of dropping the row. Scores
 * keep one decimal, so 5 is sent as "5.0".
 */
const productOf = (world: World, treatment: Treatment): TopicGoods => ({
  productId: treatment.id,
  productImg: treatment.gallery[0] ?? '',
  productName: treatment.name,
  volumeStr: String(soldOf(treatment)),
  goodRatio: clinics(world).find(treatment.company_id)?.scores.toFixed(1) ?? '',
  productPrice: mainSku(treatment)?.sale_price ?? '',
  originalPrice: mainSku(treatment)?.market_price ?? '',
})

const most = 20
const pictures = (urls: string[]) => urls.map((url) => ({ url }))

export const topics = get('/h5topic/topic_info', ({ world, params }) => {
  const page = pages[params.number('id')]
  if (!page) return refuse('该专题已结束')
  // The search gets fresh parameters with just the keyword and the city, so the request's own `id`
  // and `sort` can't influence it.
  const goods = askedGoods(world, new Params({ keyword: page.keyword, city_id: params.number('city_id') }))
  const order = orders[params.number('sort')]
  // The first row of pictures stands above the goods and the others below. Topic 1 has two rows
  // and ends with pictures; topic 2 has one, so the goods come last.
  const [first = [], ...others] = page.rows
  // Sorting comes before the cut, so the cheapest 20 are chosen from everything found. An unknown
  // `sort` keeps the order of the search.
  return ok({
    topic_info: [
      { type: 'info', title: page.title },
      { type: 'banner', data: pictures(page.banners.map((words) => `banner/${words}.jpg`)) },
      { type: 'images', data: pictures(first) },
      { type: 'product', data: (order ? goods.toSorted(order) : goods).slice(0, most).map((treatment) => productOf(world, treatment)) },
      ...others.map((row) => ({ type: 'images' as const, data: pictures(row) })),
    ],
  })
})
