import type { PagedInside } from '@/api/types/reply'
import type { FeedRow, FeedRow as FeedRowRecord } from '@/api/types/home'
import { get } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok, pagedInside, pageOf } from '../../frame/reply'
import { areaName, walkTexts } from '../../records/areas'
import { projectsIn, treatmentCategories, type Category } from '../../records/categories'
import { clinics, type Clinic } from '../../records/clinics'
import { visitsOf } from '../../records/clinic-rows'
import { couponLabel, couponsFor } from '../../records/coupons'
import { clinicOffers } from '../../records/offers'
import type { Reader } from '../../records/reader'
import { mainSku, soldOf, treatmentsOf, type Treatment } from '../../records/treatments'
import type { World } from '../../world'

/** What a clinic sells of these projects, the most popular first; without projects everything. */
function goodsOf(world: World, clinic: Clinic, projects?: Set<number>): Treatment[] {
  return treatmentsOf(world, clinic.id)
    .filter(({ project_id, is_sale, is_deleted }) => is_sale && !is_deleted && (!projects || projects.has(project_id)))
    .toSorted((one, other) => soldOf(other) - soldOf(one))
}

/** 1 for the clinic that is visited most in its city. */
const rankOf = (world: World, clinic: Clinic) =>
  1 + clinics(world).all.filter(({ id, city_id }) => city_id === clinic.city_id && visitsOf(world, id) > visitsOf(world, clinic.id)).length

/** Tags. `status`: 1 a service, 2 checked papers, 3 a speciality, 4 a place among the most popular. */
function briefOf(world: World, clinic: Clinic) {
  const rank = rankOf(world, clinic)
  return [
    ...(clinic.zizhi_status ? [{ status: 2, name: '资质已核验' }] : []),
    ...clinic.detail.tags.slice(0, 1).map((name) => ({ status: 3, name })),
    ...(rank <= 3 ? [{ status: 4, name: `近30天热度第${rank}` }] : clinic.support.slice(-1).map((name) => ({ status: 1, name }))),
  ]
}

/** Of clinics too far to walk to the card tells no distance. */
function whereabouts({ params }: Reader, clinic: Clinic) {
  const walk = walkTexts(params, clinic)
  return { area_name: areaName(clinic.area_id), ...walk, locate_status: walk.distance_time ? 1 : 0 }
}

/** Only clinics with a silver or gold badge show their goods. */
const showsGoods = ({ detail }: Clinic) => detail.grade >= 2

function rowOf(reader: Reader, clinic: Clinic, projects?: Set<number>): FeedRowRecord {
  const { world } = reader
  const goods = showsGoods(clinic) ? goodsOf(world, clinic, projects).slice(0, 2) : []
  return {
    show_area: showsGoods(clinic) ? 'A' : 'B',
    company: {
      id: clinic.id,
      name: clinic.name,
      logo: clinic.logo,
      grade: clinic.detail.grade,
      score: clinic.scores.toFixed(1),
      score_make: clinic.scores,
      is_join: clinic.is_join,
      brief: briefOf(world, clinic),
      ...whereabouts(reader, clinic),
    },
    goods: goods.map((treatment) => ({
      id: treatment.id,
      name: treatment.name,
      image_url: treatment.gallery[0] ?? '',
      sale_price: Number(mainSku(treatment)?.sale_price),
      sale_num: soldOf(treatment),
    })),
    coupons: couponsFor(goods.flatMap(({ id }) => clinicOffers(world, id)))
      .slice(0, 2)
      .map(couponLabel),
  }
}

/** Rows with goods are heavy: however many are asked for, they come in small pages. */
const largestPage = 10

/** The selected merchants of a city, all of them or those that sell something of a category. */
export function merchants(reader: Reader, category: Category | undefined, largest = largestPage): PagedInside<FeedRow> {
  const { world, params } = reader
  const cityId = params.number('city_id')
  const projects = category && new Set(projectsIn(category))
  const found = clinics(world).all.filter((clinic) => (!cityId || clinic.city_id === cityId) && (!projects || goodsOf(world, clinic, projects).length > 0))
  const { rows, ...page } = pageOf(found, new Params({ page: params.text('page'), limit: Math.min(params.number('limit', largest), largest) }))
  return pagedInside({ ...page, rows: rows.map((clinic) => rowOf(reader, clinic, projects)) })
}

export const feed = [
  get('/index/goods_categorys', () => ok(treatmentCategories.map(({ id, name }) => ({ id, name })))),
  get('/index/primecompany_goods', (reader) =>
    merchants(
      reader,
      treatmentCategories.find(({ id }) => id === reader.params.number('catalog_id')),
    ),
  ),
]
