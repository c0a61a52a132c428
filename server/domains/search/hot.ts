/*
 * Answers four endpoints: the list of hot words, a click on one, the goods behind one, and ranked
 * lists of projects, clinics and doctors. The words are a fixed table, and an id that is not in it
 * is refused both for a click and for goods. The ranked lists are worked out from the world at
 * each call and cut at `most`, while the goods of a word are paged by the request.
 */
import type { HotSearches } from '@/api/types/home'
import { get, post, type Call } from '../../frame/endpoints'
import { Params } from '../../frame/params'
import { ok, pagedWithMeta, pageOf, refuse, withRows } from '../../frame/reply'
import { clinicOrders, findClinics } from '../../records/clinic-search'
import { doctors } from '../../records/doctors'
import { visitsTo } from '../../records/doctor-rows'
import { askedGoods } from '../../records/goods-search'
import { projects } from '../../records/projects'
import { goodsOnSale, goodsCard, soldOf } from '../../records/treatments'
import type { World } from '../../world'

/** What the company wants people to find. `keyword` finds the goods of a word's own page. */
const hotWords = [
  { id: 1, title: '换季养肤周', tag: '5折起', skip_url: '/pagesB/exercise/index?id=1', keyword: '养肤' },
  { id: 2, title: '水光注射', tag: '', skip_url: '/pagesC/search/search-fruit?id=2', keyword: '水光' },
  { id: 3, title: '午间清洁', tag: '', skip_url: '/pagesC/search/search-fruit?id=3', keyword: '清洁' },
  { id: 4, title: '隐形矫正', tag: '新', skip_url: '/pagesC/search/search-fruit?id=4', keyword: '隐形矫' },
  { id: 5, title: '第一次做光子', tag: '', skip_url: '/pagesA/news-detail/new_detail?articles_id=1', keyword: '光子' },
  { id: 6, title: '美丽方案', tag: '', skip_url: '/pages/wiki/product-wiki', keyword: '' },
  { id: 7, title: '笑得出来的牙', tag: '', skip_url: '/pagesB/topic_info/index?id=2', keyword: '洗牙' },
  { id: 8, title: '换季小贴士', tag: '', skip_url: '/pages/static-page/page?id=3', keyword: '补水' },
]

const most = 7
/**
 * The numbers sent as `virtue`: 1 new, 2 recommended, 3 hot. 0 stands for no badge, as at the
 * fourth place and from the sixth on.
 */
const [isNew, isRecommended, isHot] = [1, 2, 3]

/** The badge of somebody in a hot list: the first two are hot, then one is new and one recommended. */
const virtueAt = (place: number) => [isHot, isHot, isNew, 0, isRecommended][place] ?? 0

/**
 * Adds up `soldOf` by project over the goods on sale, so two treatments with 3 and 5 sold give
 * their project 8. A project with nothing on sale is missing from the map and counts as 0, yet it
 * can still fill a free place. The city plays no part here.
 */
function hotProjects(world: World) {
  const sold = new Map<number, number>()
  for (const treatment of goodsOnSale(world)) sold.set(treatment.project_id, (sold.get(treatment.project_id) ?? 0) + soldOf(treatment))
  return projects(world)
    .all.toSorted((one, other) => (sold.get(other.id) ?? 0) - (sold.get(one.id) ?? 0))
    .slice(0, most)
    .map(({ id, name }, place) => ({ project_id: id, name, virtue: virtueAt(place) }))
}

/**
 * Clinics are found once and serve two lists: they are ranked themselves, and they decide which
 * doctors count, by `company_id`. Badges go by place, so they are given only after sorting and
 * cutting.
 */
function hotLists({ world, params }: Call): HotSearches {
  const clinics = findClinics(world, { city_id: params.number('city_id'), joined: true })
  const local = doctors(world).all.filter(({ company_id }) => clinics.some(({ id }) => id === company_id))
  return {
    project: hotProjects(world),
    company: clinics
      .toSorted(clinicOrders.visits(world))
      .slice(0, most)
      .map(({ id, logo, name }, place) => ({ company_id: id, logo, name, virtue: virtueAt(place) })),
    doctor: local
      .toSorted((one, other) => visitsTo(world, other) - visitsTo(world, one))
      .slice(0, most)
      .map(({ id, avatar, name, star }, place) => ({ doctor_id: id, avatar, name, star, virtue: virtueAt(place) })),
  }
}

/**
 * The list leaves out `keyword`. A caller sends back just the id, and the word is looked up in the
 * table again.
 */
export const hot = [
  get('/keywords/list', () => ok(hotWords.map(({ id, title, tag, skip_url }) => ({ id, title, tag, skip_url })))),

  post('/keywords/click', ({ params }) => (hotWords.some(({ id }) => id === params.number('keyword_id')) ? ok() : refuse('该词条已下线'))),

  get('/keywords/goods', (call) => {
    const word = hotWords.find(({ id }) => id === call.params.number('keyword_id'))
    if (!word) return refuse('该词条已下线')
    // The word's `keyword` is spread last so that it replaces one sent with the request. All other
    // params, such as the city, are passed on as they came.
    const goods = askedGoods(call.world, new Params({ ...call.params.all, keyword: word.keyword }))
    const page = pageOf(goods, call.params)
    return pagedWithMeta(
      withRows(page, (treatment) => goodsCard(call, treatment)),
      { title: word.title },
    )
  }),

  get('/search/hot_search', (call) => ok(hotLists(call))),
]
