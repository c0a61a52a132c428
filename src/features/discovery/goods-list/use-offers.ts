import { getGoodsList } from '@/api/goods'
import { companyList, companyRecommend } from '@/api/hospital'
import type { HttpReply } from '@/api/request'
import type { Id } from '@/api/types/common'
import type { GoodsEntry } from '@/api/types/goods'
import type { HospitalEntry } from '@/api/types/hospital'
import type { LocationRecord } from '@/shared/location/record'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'
import { distanceText } from '@/shared/location/distance'
import { goodsQuery, type GoodsFilter } from '@/shared/filters/goods-filter'

export type Offer = { goods: GoodsEntry & { distance?: string }; clinic?: undefined } | { clinic: HospitalEntry; goods?: undefined }

interface Options {
  /** Whose goods are shown. */
  subject: { category_id?: Id; project_id?: Id }
  filter: () => GoodsFilter
  /** The word that finds the clinics; without one there are none. */
  keyword: () => Promise<string>
  /** Where the phone is. */
  location?: LocationRecord
}

/** What paging through the list has to remember. Each refresh gets a new record, so that late replies change only the old one. */
interface Run {
  goodsPages: number
  keyword: string
  /** Comes with the first clinics and goes back with every further page. */
  glArr?: unknown
  /** The first page on which a clinic stood. */
  shown: Map<Id, number>
}

type Page = PagedReply & { data: Offer[] }
const pageOf = (body: Page): HttpReply<Page> => ({ data: body, header: {}, errMsg: '' })

/** All goods and then all clinics, as one list that grows page by page. */
export function useOffers({ subject, filter, keyword, location }: Options) {
  let run: Run

  async function loadGoods(current_page: number, mine: Run) {
    const { data: reply } = await getGoodsList({ ...subject, ...goodsQuery(filter()), page: current_page, limit: 20 })
    const { code, message, meta } = reply
    mine.goodsPages = (reply.data && meta.last_page) || current_page
    const goods = (reply.data ?? []).map((entry): Offer => ({ goods: { ...entry, distance: distanceText(location, entry.company) } }))
    return pageOf({ code, message, data: goods, current_page, last_page: mine.goodsPages + 1 })
  }

  async function loadClinics(current_page: number, mine: Run) {
    if (current_page === 1) mine.keyword = (await keyword()).slice(0, 2)
    if (!mine.keyword) return pageOf({ data: [], current_page, last_page: current_page })

    const city_id = filter().city.code
    const { data: reply } = await companyList({ sort: 0, page: current_page, limit: 10, keyword: mine.keyword, city_id, glArr: mine.glArr })
    const { code, message, meta } = reply
    if (current_page === 1) mine.glArr = reply.glArr
    const found = [...(reply.data ?? []), ...(reply.data && current_page === 1 ? await recommended(city_id) : [])]
    // A clinic that was recommended may also be found on a later page
    const clinics = new Map(found.map((clinic) => [clinic.id, clinic]))
    for (const id of clinics.keys()) {
      const page = mine.shown.get(id) ?? current_page
      mine.shown.set(id, page)
      if (page !== current_page) clinics.delete(id)
    }
    return pageOf({
      code,
      message,
      data: Array.from(clinics.values(), (clinic) => ({ clinic })),
      current_page,
      last_page: (reply.data && meta.last_page) || current_page,
    })
  }

  /** Recommendations are an extra: the list does without them. */
  async function recommended(city_id: Id): Promise<HospitalEntry[]> {
    try {
      const { data: reply } = await companyRecommend({ lat: location?.latitude, lng: location?.longitude, id: 3, city_id })
      return reply.data ?? []
    } catch {
      return []
    }
  }

  return usePagedList(
    (page) => {
      if (page === 1) run = { goodsPages: 1, keyword: '', shown: new Map() }
      return page <= run.goodsPages ? loadGoods(page, run) : loadClinics(page - run.goodsPages, run)
    },
    { rowKey: ({ goods, clinic }) => (goods ? `goods ${goods.id}` : `clinic ${clinic.id}`) },
  )
}
