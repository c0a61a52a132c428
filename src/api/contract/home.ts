/*
 * Types the calls of the home page and the `/oral` pages, of search with its hot words and
 * suggestions, and of footmarks. Search, guesses and footmarks each take a `type` that must be a
 * key of a map type, `Found`, `Guessed` or `Visited`, and their answers are built from that map's
 * values. A new kind is therefore added to the map, and the calls here follow by themselves.
 */
import type { AdItem, Id, Named } from '../types/common'
import type { GoodsEntry } from '../types/goods'
import type {
  AppUpdate,
  Campaigns,
  CategoryIcon,
  FeedRow,
  FootmarkPage,
  Found,
  Guessed,
  HomeAds,
  HotSearches,
  HotWord,
  NearbyCompany,
  OralAds,
  StaticPageRecord,
  Suggestions,
  TopicBlock,
  Visited,
} from '../types/home'
import type { PageQuery, PagedInside, PagedOnTop, PagedWithMeta, Reply } from './reply'

/**
 * `/search` alone uses these, on top of its own fields. They are all optional because each kind
 * searched for has filters of its own. A filter added to a list elsewhere, such as
 * `/get_goods_list`, must be added here too before a search can name it.
 */
interface Filters {
  company_id?: Id
  doctor_id?: Id
  project_id?: Id
  category_id?: Id
  coupon_id?: Id
  is_recom?: number
  city_id?: Id
  /**
   * Typed `Id`, where `/company/list` and `/doctor/list` take a number.
   */
  sort?: Id
  nature?: Id
  company_type?: Id
  /**
   * Text, as in `/get_goods_list`, so the same price bounds can be passed on unchanged.
   */
  price_range_min?: string
  price_range_max?: string
  cates?: Id
  orderby?: Id
  nearby?: Id
  area?: Id
}

/**
 * The SMS call gives a bare `success` and `message` in place of a `Reply`. `Gives` still accepts
 * it, as it asks just for an object, but code that expects a `Reply` cannot read it.
 * `/index/category` gives a list of lists, so its icons take two loops, and `/giftpackage/home`
 * may give null.
 */
export interface HomeCalls {
  'POST /laravel-sms/verify-code': { sends: { mobile: string }; gives: { success: boolean; message: string } }
  'POST /banner': { sends: { name: string }; gives: Reply<{ items?: AdItem[] }> }
  'GET /headlines': { gives: Reply }
  'GET /index/category': { gives: Reply<CategoryIcon[][]> }
  'GET /index/ads': { sends: { key: string }; gives: Reply<{ activitys: Campaigns }> }
  'GET /index/adlists': { gives: Reply<HomeAds> }
  'GET /index/goods_categorys': { gives: Reply<Named[]> }
  'GET /index/primecompany_goods': {
    /**
     * The position is optional but `city_id` is not, so the feed can be asked for when the user's
     * location is unknown.
     */
    sends: PageQuery & { longitude?: number; latitude?: number; is_recom: number; sort: number; catalog_id: Id; city_id: Id; show_area: number }
    gives: PagedInside<FeedRow>
  }
  'GET /h5topic/topic_info': { sends: { city_id?: Id; sort?: number; id: string }; gives: Reply<{ topic_info?: TopicBlock[] }> }
  'POST /v1/company/nearby': { sends: PageQuery & { latitude?: number; longitude?: number }; gives: PagedOnTop<NearbyCompany> }
  'POST /search': {
    /** The filters are those of the kind's own list. */
    sends: PageQuery & { type: keyof Found; is_area?: number; new_type?: number; keyword: string; lng?: Id; lat?: Id } & Filters
    /**
     * Indexing by `keyof Found` yields the union of all kinds of answer. Nothing links it to the
     * `type` that was sent, so a caller that asks for one kind has to narrow the result to that
     * kind itself.
     */
    gives: Found[keyof Found]
  }
  'GET /get_guess_like_list': { sends: PageQuery & { type: keyof Guessed }; gives: Reply<Guessed[keyof Guessed][]> }
  'GET /my/footmark': { sends: PageQuery & { type: keyof Visited; log?: Id; lat?: Id }; gives: FootmarkPage<Visited[keyof Visited]> }
  'POST /save/footmark': { sends: { list: { type: number; object_id: Id }[] } }
  'GET /mall/register': { gives: Reply<{ code: number }> }
  'GET /giftpackage/home': { gives: Reply<{ id: number; image_url: string } | null> }
  'POST /smallProgramLogin': { gives: Reply }
  'GET /static_page/info': { sends: { id: string }; gives: Reply<StaticPageRecord> }
  'POST /user_online/report': { sends: { url: string; online_length: number } }
  'POST /version/get': { gives: Reply<AppUpdate> }
  'GET /keywords/goods': { sends: PageQuery & { keyword_id: string; city_id?: Id }; gives: PagedWithMeta<GoodsEntry> & { title: string } }
  'GET /keywords/list': { gives: Reply<HotWord[]> }
  'POST /keywords/click': { sends: { keyword_id: Id } }
  'GET /search/hot_search': { gives: Reply<HotSearches> }
  'GET /associative_search/index': { sends: { latitude?: number; longitude?: number; city_id?: Id; keyword: string; type: string }; gives: Reply<Suggestions> }
  'GET /oral/ads': { gives: Reply<OralAds> }
  'GET /oral/faq': { gives: Reply<{ faq: string; project_id: Id }[]> }
  'GET /oral/category': { gives: Reply<Named[]> }
  'GET /oral/primes_company': {
    /**
     * The same fields and the same row type as `/index/primecompany_goods`, so a view can serve
     * both feeds as long as the two entries are kept in step.
     */
    sends: PageQuery & { longitude?: number; latitude?: number; city_id: Id; is_recom: number; sort: number; catalog_id: Id; show_area: number }
    gives: PagedInside<FeedRow>
  }
}
