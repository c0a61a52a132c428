/*
 * Answers `/search` and `/get_guess_like_list`. A search looks up its `type` in `kinds`, whose
 * entry finds the records, has `rowsOf` cut one page and write its rows, and puts the paging where
 * that tab expects it. Type 0 and numbers without an entry get a few goods, articles, clinics and
 * doctors together. The guess list takes neither keyword nor page: it ranks the doctors or clinics
 * of a city and cuts them at `guessCount`.
 */
import type { Found } from '@/api/types/home'
import { get, post, type Call, type FieldOf } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok, pagedInside, pagedOnTop, pagedWithMeta, pageOf, type Page, withRows } from '../../frame/reply'
import type { Account } from '../../records/accounts'
import { articleRow, publicArticles, type Article } from '../../records/articles'
import { clinicOrders, findClinics } from '../../records/clinic-search'
import { type Clinic } from '../../records/clinics'
import { clinicCard, foundClinic } from '../../records/clinic-rows'
import { centreCounts } from '../../records/counters'
import { publicDiaries } from '../../records/diaries'
import { doctors, type Doctor } from '../../records/doctors'
import { doctorCard, doctorRow, visitsTo } from '../../records/doctor-rows'
import { askedGoods } from '../../records/goods-search'
import type { Project } from '../../records/projects'
import { askedServices, askedShops } from '../../records/shop-search'
import { shopRow, type Shop } from '../../records/shops'
import { goodsCard, goodsOnSale, goodsRow, soldOf } from '../../records/treatments'
import type { World } from '../../world'
import { foundArticles, foundClinics, foundDoctors, foundProjects, foundUsers } from './found'
import { only } from '../../records/only'

type Asked = Call<FieldOf<'POST /search'>>

/** What one tab asks for: the page that it wants, each row written out. */
const rowsOf = <Entry, Row>(found: readonly Entry[], { params }: Call, write: (entry: Entry) => Row): Page<Row> => {
  // The page is cut before rows are written, because several writers search the world again for
  // each row. Writing first would do that work for everything found.
  const page = pageOf(found, params)
  return withRows(page, write)
}

/**
 * Names the two best sold goods of the project that are on sale, or none if it has none. It walks
 * all goods on sale for each project, so it should run on a page of projects and not on the full
 * list.
 */
const projectRow = (world: World, { id, name, desc, detail }: Project) => ({
  id,
  name,
  desc,
  detail: { feature: detail.feature, reference: detail.reference },
  goods: goodsOnSale(world)
    .filter(({ project_id }) => project_id === id)
    .toSorted((one, other) => soldOf(other) - soldOf(one))
    .slice(0, 2)
    .map((treatment) => ({ id: treatment.id, name: treatment.name })),
})

/**
 * `diary_num` counts public articles and public diaries together: 2 articles and 3 diaries give 5.
 * What is not public is left out of the number.
 */
function userRow(world: World, { id, name, avatar }: Account) {
  const written = [...publicArticles(world), ...publicDiaries(world)].filter(({ creator_id }) => creator_id === id)
  const { follow_num, fans_num } = centreCounts(world, id)
  return { id, name, avatar: avatar ?? '', follow_num, fans_num, diary_num: written.length }
}

/** A clinic with what it offers of what was searched, or else of everything. */
function clinicWithOffers(call: Asked, clinic: Clinic) {
  // Searches the goods again with just the words and this clinic's id, so the other filters of the
  // request do not reach it. A clinic can be found although none of its goods fit; `own` is then
  // empty and the row keeps the goods that `foundClinic` gave it.
  const own = askedGoods(call.world, new Params({ keyword: call.params.text('keyword'), company_id: clinic.id }))
  const row = foundClinic(call, clinic)
  return { ...row, goods: own.length ? own.slice(0, 2).map((treatment) => only(goodsRow(call, treatment), 'id', 'name', 'sale_price')) : row.goods }
}

const foundArticle = (call: Asked, article: Article) =>
  only(
    articleRow(call, article),
    'id',
    'type',
    'title',
    'puretext',
    'images',
    'browse_num',
    'like_num',
    'like_id',
    'creator_id',
    'creator',
    'doctor_id',
    'doctor',
    'company_id',
    'company',
  )

/**
 * A dotted name such as `company.name` keeps one field of the object inside and drops the rest of
 * it.
 */
const ratedDoctor = (call: Asked, doctor: Doctor) =>
  only(doctorRow(call, doctor), 'id', 'avatar', 'name', 'is_certify', 'star', 'effect', 'major', 'service', 'show_case_num', 'show_reserve_num', 'company.name')

/**
 * The services that were asked for go into `shopRow`, so that the card can show the one that was
 * searched for.
 */
const foundShop = (call: Asked, shop: Shop) =>
  only(
    shopRow(call, shop, askedServices(call.params)),
    'id',
    'name',
    'logo',
    'goods.id',
    'loc',
    'star',
    'address',
    'popgoods.goods_name',
    'popgoods.sale_price',
  )

/** The first few of every kind. */
const everything = (call: Asked): Found[0] => {
  const { world, params } = call
  const keyword = params.text('keyword')
  // Keeps the rows and drops the paging. Page and limit of the request hold for each list by
  // itself: a limit of 4 can bring 16 rows over the four lists.
  const few = <Entry, Row>(found: readonly Entry[], write: (entry: Entry) => Row) => ({ data: rowsOf(found, call, write).rows })
  return ok(null, {
    goods: few(askedGoods(world, params), (treatment) => goodsCard(call, treatment)),
    article: few(foundArticles(world, keyword), (article) => foundArticle(call, article)),
    company: few(foundClinics(world, params), (clinic) => clinicCard(call, clinic)),
    doctor: few(foundDoctors(world, params), (doctor) => ratedDoctor(call, doctor)),
  })
}

/** By the `type` that the app sends. Each kind of thing has its paging in a place of its own. */
const kinds: { [Kind in keyof Found]: (call: Asked) => Found[Kind] } = {
  0: everything,
  // Rows in `data`, paging in `meta`; 5, 7 and 9 do the same.
  1: (call) => pagedWithMeta(rowsOf(askedGoods(call.world, call.params), call, (treatment) => goodsCard(call, treatment))),
  // Here `data` is the page itself, with the rows in `data.data` and `current_page` beside them. 8
  // does the same.
  2: (call) => pagedInside(rowsOf(foundArticles(call.world, call.params.text('keyword')), call, (article) => foundArticle(call, article))),
  // Rows in `data`, but `current_page` and `last_page` stand at the top of the reply.
  4: (call) => pagedOnTop(rowsOf(foundClinics(call.world, call.params), call, (clinic) => clinicWithOffers(call, clinic))),
  5: (call) => pagedWithMeta(rowsOf(foundDoctors(call.world, call.params), call, (doctor) => doctorCard(call, doctor))),
  7: (call) => pagedWithMeta(rowsOf(foundProjects(call.world, call.params.text('keyword')), call, (project) => projectRow(call.world, project))),
  8: (call) => pagedInside(rowsOf(foundUsers(call.world, call.params.text('keyword')), call, (account) => userRow(call.world, account))),
  9: (call) => pagedWithMeta(rowsOf(askedShops(call.world, call.params), call, (shop) => foundShop(call, shop))),
}

/**
 * Makes sure that an entry exists before it is called. 4 is a key of the table; 3 and 6 are not,
 * so they end in `everything`.
 */
const isKind = (type: number): type is keyof Found => type in kinds

/** The best of the customer's city, whatever was searched. */
const guessCount = 6

export const results = [
  post('/search', (call) => {
    const type = call.params.number('type')
    return isKind(type) ? kinds[type](call) : everything(call)
  }),

  get('/get_guess_like_list', (call) => {
    const { world, params } = call
    const city_id = params.number('city_id')
    // 2 asks for doctors; every other number gets clinics.
    if (params.number('type') === 2) {
      // Doctors are tied to the city only through their clinic, so the clinics' ids are gathered
      // first. `joined` is not set here, while the clinic list below sets it.
      const clinics = new Set(findClinics(world, { city_id }).map(({ id }) => id))
      const found = doctors(world).all.filter(({ company_id }) => clinics.has(company_id))
      return ok(
        found
          .toSorted((one, other) => visitsTo(world, other) - visitsTo(world, one))
          .slice(0, guessCount)
          .map((doctor) => doctorCard(call, doctor)),
      )
    }
    // Sorted and cut before `foundClinic` runs, so at most six rows are written.
    const found = findClinics(world, { city_id, joined: true })
    return ok(
      found
        .toSorted(clinicOrders.score())
        .slice(0, guessCount)
        .map((clinic) => foundClinic(call, clinic)),
    )
  }),
]
