/*
 * Answers the marketing list from which partners choose what to show: posts, goods or doctors,
 * depending on `type`. `itemsOf` filters one of these sources and brings the matches into a common
 * shape, whose `rank`, `browse_num` and `share_num` serve the sorting. The endpoint sorts the
 * whole result before it cuts out a page, so the order holds across pages.
 */
import type { ContentType } from '@/api/types/content'
import type { MarketItem } from '@/api/types/partner'
import content from '../../content/partner.json' with { type: 'json' }
import { post, signedIn, type Call } from '../../frame/endpoints'
import { pagedInside, pageOf } from '../../frame/reply'
import { articles, newArticle } from '../../records/articles'
import { clinics } from '../../records/clinics'
import { doctors } from '../../records/doctors'
import { doctorRow } from '../../records/doctor-rows'
import { projects } from '../../records/projects'
import { plainText } from '../../records/texts'
import { daysAgo } from '../../records/times'
import { goodsOnSale, goodsRow, soldOf, treatments } from '../../records/treatments'
import { perWorld } from '../../world'

/**
 * Renamed because `doctors` is already the imported collection of records; this list merely refers
 * to them by id.
 */
const { cases, goods, doctors: recommended } = content.marketing

/** The library's texts are posts like all others, so that they open on the same pages. */
const library = perWorld((world) =>
  cases.map(({ type, title, description, content, days_ago, share_num, case_type, category_id = 0 }, index) => {
    const at = daysAgo(world, days_ago)
    // Adding the article changes the world, so building the library twice for one world would
    // double the posts. Pictures and videos are numbered by position, the first entry getting
    // `post/1.jpg`, so reordering the cases gives them other pictures.
    const post = articles(world).add({
      ...newArticle(world, {
        type: type as ContentType,
        title,
        description,
        content,
        images: [`post/${index + 1}.jpg`],
        share_num,
        browse_num: share_num * 21 + index,
        ...(type === 3 && { video: `video/${index + 1}.mp4`, video_duration: 6 }),
      }),
      is_audit: 1,
      audit_note: '',
      for_partners: true,
      created_at: at,
      updated_at: at,
    })
    // These two stay beside the post because the filters in `itemsOf` need them.
    return { post, case_type, category_id }
  }),
)

/**
 * The figures are computed from the id, so an item shows the same ones on each call. Id 10 gives
 * 70 % 50 = 20 shares and 120 + 970 % 900 = 190 views.
 */
const counted = (id: number) => ({ share_num: (id * 7) % 50, browse_num: 120 + ((id * 97) % 900) })

interface Item extends MarketItem {
  browse_num: number
  share_num: number
  /** For the order by date or by sales. */
  rank: number
}

function itemsOf(call: Call<'case_type' | 'category_id' | 'keyword' | 'type'>): Item[] {
  const { world, params } = call
  const type = params.number('type')
  const keyword = params.text('keyword')
  const category = params.number('category_id')
  const city = params.number('city_id')
  // Without a city the filter lets everything through; with one, a clinic that can't be found
  // doesn't match. Posts aren't filtered by city.
  const isIn = (companyId: number) => !city || clinics(world).find(companyId)?.city_id === city
  const isAbout = (projectIds: readonly number[]) => !category || projectIds.some((id) => projects(world).find(id)?.category_id === category)

  if (type === 0) {
    const kind = params.number('case_type')
    return library(world)
      .filter(({ post, case_type, category_id }) => (!kind || case_type === kind) && (!category || category_id === category) && post.title.includes(keyword))
      .map(({ post }) => ({
        id: post.id,
        type: post.type,
        title: post.title,
        puretext: typeof post.content === 'string' ? plainText(post.content) : '',
        images: post.images,
        video: post.video,
        share_num: post.share_num,
        browse_num: post.browse_num,
        rank: post.created_at,
      }))
  }
  if (type === 1) {
    // An empty array drops an entry, so this filters and maps in one pass and keeps the order of
    // the content file.
    return goods.flatMap(({ goods_id, prefix, desc }) => {
      const treatment = treatments(world).find(goods_id)
      if (
        !treatment ||
        !goodsOnSale(world).includes(treatment) ||
        !isAbout([treatment.project_id]) ||
        !treatment.name.includes(keyword) ||
        !isIn(treatment.company_id)
      )
        return []
      return [{ ...goodsRow(call, treatment), prefix, desc, ...counted(goods_id), rank: soldOf(treatment) }]
    })
  }
  // Any `type` other than 0 and 1 ends up here.
  return recommended.flatMap(({ doctor_id, title, desc }) => {
    const doctor = doctors(world).find(doctor_id)
    if (!doctor || !isAbout(doctor.project_ids) || !`${title}${doctor.name}`.includes(keyword) || !isIn(doctor.company_id)) return []
    // All doctors have rank 0, so sorting by rank leaves them in the order of the content file.
    return [{ ...doctorRow(call, doctor), title: `${doctor.name} ${title}`, desc, ...counted(doctor_id), rank: 0 }]
  })
}

/**
 * Each order puts the highest value first. 1 and 4 both compare `rank`, which holds the creation
 * time for posts and the sales for goods.
 */
const orders: Record<number, (one: Item, other: Item) => number> = {
  1: (one, other) => other.rank - one.rank,
  2: (one, other) => other.browse_num - one.browse_num,
  3: (one, other) => other.share_num - one.share_num,
  4: (one, other) => other.rank - one.rank,
}

/**
 * An unknown `sort` compares everything as equal, and since the sort is stable the items keep
 * their order.
 */
export const libraryEndpoints = [
  post(
    '/marketing/tools',
    signedIn((call) => pagedInside(pageOf(itemsOf(call).toSorted(orders[call.params.number('sort')] ?? (() => 0)), call.params, 20))),
  ),
]
