import type { Params } from '../frame/params'
import type { World } from '../world'
import { findCategory, projectsIn } from './categories'
import { clinics } from './clinics'
import { couponById, discountOf } from './coupons'
import { finder } from './finder'
import { clinicOffers } from './offers'
import { projectsNamed } from './project-search'
import { goodsOnSale, mainSku, soldOf, type Treatment } from './treatments'

/** What a list of goods can be narrowed down to, and its order. */
export type GoodsFilter =
  | 'keyword'
  | 'company_id'
  | 'doctor_id'
  | 'project_id'
  | 'category_id'
  | 'coupon_id'
  | 'company_type'
  | 'price_range_min'
  | 'price_range_max'
  | 'is_recom'
  | 'sort'

type Test = (treatment: Treatment) => boolean

/** The goods that a list asks for, in its order. */
export function askedGoods(world: World, params: Params<GoodsFilter>): Treatment[] {
  const tests = testsOf(world, params)
  const found = goodsOnSale(world).filter((treatment) => tests.every((test) => test(treatment)))
  const order = orders[params.number('sort')] ?? (params.number('is_recom') ? mostSold : bestNamed(params.text('keyword')))
  return order ? found.toSorted(order) : found
}

function testsOf(world: World, params: Params<GoodsFilter>): Test[] {
  const tests: Test[] = []
  /** Filters that are 0 or empty count as not set. */
  const filter = (name: GoodsFilter | 'city_id', test: (asked: number, treatment: Treatment) => boolean) => {
    const asked = params.number(name)
    if (asked) tests.push((treatment) => test(asked, treatment))
  }
  const clinicOf = ({ company_id }: Treatment) => clinics(world).find(company_id)

  filter('company_id', (id, { company_id }) => company_id === id)
  filter('doctor_id', (id, { doctor_ids }) => doctor_ids.includes(id))
  filter('project_id', (id, { project_id }) => project_id === id)
  filter('company_type', (nature, treatment) => clinicOf(treatment)?.nature === nature)
  filter('price_range_min', (least, treatment) => priceOf(treatment) >= least)
  filter('price_range_max', (most, treatment) => priceOf(treatment) <= most)
  // Every call carries a city, but who looks at one clinic or doctor wants all that they offer
  if (!params.number('company_id') && !params.number('doctor_id')) filter('city_id', (city, treatment) => clinicOf(treatment)?.city_id === city)

  const category = findCategory(params.number('category_id'))
  const projects = category && projectsIn(category)
  if (params.number('category_id')) tests.push(({ project_id }) => Boolean(projects?.includes(project_id)))

  const coupon = couponById(params.number('coupon_id'))
  // What people buy when they choose nothing else has to take it
  if (coupon)
    tests.push(({ id }) =>
      clinicOffers(world, id)
        .slice(0, 1)
        .some((offer) => discountOf(coupon, offer) > 0),
    )

  const keyword = params.text('keyword')
  const fits = finder(keyword)
  const wanted = projectsNamed(world, keyword)
  tests.push((treatment) => fits(treatment.name, clinicOf(treatment)?.name) || wanted.includes(treatment.project_id))
  return tests
}

const priceOf = (treatment: Treatment) => Number(mainSku(treatment)?.sale_price)
const mostSold = (one: Treatment, other: Treatment) => soldOf(other) - soldOf(one)

/** What has the words in its own name goes before what is only related. */
function bestNamed(keyword: string) {
  const fits = finder(keyword)
  return keyword ? (one: Treatment, other: Treatment) => Number(fits(other.name)) - Number(fits(one.name)) : undefined
}

/** By the position in the app's list of orders; the first is the server's own. */
const orders: Record<number, (one: Treatment, other: Treatment) => number> = {
  1: mostSold,
  2: (one, other) => other.created_at - one.created_at,
  3: (one, other) => priceOf(other) - priceOf(one),
  4: (one, other) => priceOf(one) - priceOf(other),
}
