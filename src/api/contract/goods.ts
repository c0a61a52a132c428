/*
 * Types the calls for goods, coupons, favourites, gift packages and evaluations, and for settling
 * an order. A purchase goes from the list and detail calls, by way of the coupons that fit the
 * goods, to `/order_settle`, which takes the chosen goods with at most one coupon and gives a
 * `Settlement`. Evaluations have their own list, detail, like and comment calls, and their
 * comments are of the same `Comment` type as those of articles.
 */
import type { City } from '../types/accounts'
import type { Id, LikeState, Named } from '../types/common'
import type { Comment } from '../types/content'
import type {
  ActivityGoods,
  ActivitySale,
  Coupon,
  CouponTab,
  Evaluation,
  EvaluationSummary,
  FavoriteGoods,
  FloatingWindow,
  Goods,
  GoodsBrief,
  GoodsEntry,
  ReviewForm,
} from '../types/goods'
import type { Settlement } from '../types/order'
import type { PageQuery, PagedInside, PagedWithMeta, Prepared, Reply } from './reply'

/**
 * Keys are compared letter for letter, so callers must write `/get_acitvity_info` exactly as it
 * stands. `/save_goods_favorite` may give null, which has to be ruled out before `favorite` is
 * read.
 */
export interface GoodsCalls {
  'GET /coupon/listforuser': {
    sends: PageQuery & { prepare?: number; cannot?: number; amount?: Id; platform?: Id; goods_id?: Id; use_status?: Id }
    /**
     * Both tab lists are optional. A caller that keeps the tabs while loading further pages must
     * not overwrite them with undefined.
     */
    gives: Prepared<Coupon, { platform?: CouponTab[]; use_status?: CouponTab[] }>
  }
  'POST /coupon/draw': { sends: { coupon_id: Id } }
  'GET /get_goods_list': {
    /**
     * Without filters this is the general list; a `company_id`, `doctor_id` or `coupon_id` narrows
     * it, so several pages can share the call.
     */
    sends: PageQuery & {
      is_recom?: number
      sort?: number
      city_id?: Id
      keyword?: string
      coupon_id?: string
      company_type?: number
      /**
       * The price bounds are text: 100 is sent as '100', and an open end is expressed by leaving
       * the key out.
       */
      price_range_min?: string
      price_range_max?: string
      category_id?: Id
      project_id?: Id
      company_id?: Id
      doctor_id?: Id
    }
    /**
     * `couponNote` lies beside the page's own fields and not in the rows, and it may be absent.
     */
    gives: PagedWithMeta<GoodsEntry> & { couponNote?: string }
  }
  'GET /get_goods_info': { sends: { goods_id: Id; lat?: Id; lng?: Id }; gives: Reply<Partial<Goods> & Named> }
  'GET /goods_info/hotcombos': { sends: { longitude?: Id; latitude?: Id; company_id: Id }; gives: Reply<GoodsBrief[]> }
  'GET /get_goods_favorite_list': { sends: PageQuery; gives: PagedWithMeta<FavoriteGoods> }
  'GET /save_goods_favorite': { sends: { goods_id: Id }; gives: Reply<{ favorite?: number } | null> }
  'POST /batch_goods_favorite': { sends: { arr_goods_id: { id: Id; type: Id }[] } }
  'GET /get_acitvity_info': { sends: { activity_id: string }; gives: Reply<ActivitySale> }
  'GET /get_city_and_project': { sends: { activity_id: string }; gives: Reply<{ citys?: City[]; projects?: Named[] }> }
  'GET /get_activity_goods_list': {
    /**
     * `city_id` and `project_id` are required numbers here, where `/get_goods_list` makes them
     * optional. A caller without a choice of city or project still has to send a number for each.
     */
    sends: PageQuery & { type: string; city_id: number; project_id: number; sort: number; activity_id: string }
    gives: PagedInside<ActivityGoods>
  }
  'GET /get_float_window': { sends: { city_id?: Id }; gives: Reply<FloatingWindow> }
  'GET /get_global_window': { sends: { city_id?: Id }; gives: Reply<FloatingWindow> }
  'GET /coupon/listforgood': { sends: PageQuery & { company_id?: Id; platform: number; goods_id: Id; no_get?: number }; gives: PagedInside<Coupon> }
  'POST /coupon/drawall': { sends: { id: Id; platform: number } }
  'POST /order_settle': {
    /**
     * Several goods can be settled at once, each entry with its own `sku` and count: two of one
     * and one of another make two entries, with `num` 2 and `num` 1. The coupon is named once for
     * the whole list.
     */
    sends: { goods_id: { id: Id; sku: Id; num: number }[]; order_from: number; user_phone: string; coupon_id?: Id }
    gives: Reply<Settlement>
  }
  'GET /good/appraise/list': {
    sends: PageQuery & { company_id?: Id; goods_id?: Id; scores?: Id; prepare?: number }
    /**
     * The summary is typed along with the rows, so a page needs no second call for it.
     */
    gives: Prepared<Evaluation, EvaluationSummary>
  }
  'GET /good/appraise/info': { sends: { id: Id }; gives: Reply<Evaluation> }
  'POST /good/appraise/like': { sends: { id: Id }; gives: Reply<LikeState> }
  'GET /good/appraise/commentlist': { sends: PageQuery & { id: Id; comment_id: Id; orderby: number }; gives: PagedInside<Comment> }
  'POST /good/appraise/comment': { sends: PageQuery & { id: Id; comment_id: Id; orderby: number; content: string } }
  'POST /good/appraise/commentdel': { sends: { id: Id } }
  'POST /good/appraise/commentlike': { sends: { id: Id }; gives: Reply<LikeState> }
  'GET /giftpackage/info': { sends: { id: string }; gives: Reply<{ coupons?: Coupon[]; integrals?: number }> }
  'POST /giftpackage/getall': { sends: { source: string; id?: Id } }
  'POST /good/appraise/create': {
    /**
     * All fields are optional, which lets a caller send `prepare` with an `order_id` to get the
     * `ReviewForm` before anything is filled in. It also means that a review lacking its order or
     * its scores compiles.
     */
    sends: {
      prepare?: number
      order_id?: string
      remark?: string
      /**
       * No range is set for this number or the four after it; the type accepts any value.
       */
      effects?: number
      scores?: number
      milieus?: number
      professions?: number
      services?: number
      image_url?: string[]
      is_anonymous?: number
    }
    /**
     * `good_id` may be absent, so check it before leading the user back to the goods.
     */
    gives: Reply<ReviewForm & { good_id?: Id }>
  }
}
