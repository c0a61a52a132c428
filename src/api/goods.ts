import { hDiaryList } from './hospital-diary'
import { get, post, type CallData, type PagedInside, type PagedWithMeta, type Reply } from './request'
import type { City } from './types/accounts'
import type { Id, LikeState, Named } from './types/common'
import type { Comment } from './types/content'
import type {
  ActivityGoods,
  ActivitySale,
  Coupon,
  Evaluation,
  EvaluationSummary,
  FavoriteGoods,
  FloatingWindow,
  Goods,
  GoodsBrief,
  GoodsEntry,
} from './types/goods'
import type { Settlement } from './types/order'

export { loveDiaryData as diaryLike } from './diary'
export { groupDetail } from './group'
export { getCoupon as couponDraw, getCouponList as couponListforuser } from './user-centre'

export const getGoodsList = get<PagedWithMeta<GoodsEntry> & { couponNote?: string }>('/get_goods_list')
/** Whatever a goods does not have may be missing. */
export const getGoodsInfo = get<Reply<Partial<Goods> & Named>>('/get_goods_info')
export const getHotList = get<Reply<GoodsBrief[]>>('/goods_info/hotcombos')

export const getGoodsFavoriteList = get<PagedWithMeta<FavoriteGoods>>('/get_goods_favorite_list')
/** A toggle, although it is a GET. `data.favorite` 1: it is a favourite now. */
export const saveGoodsFavorite = get<Reply<{ favorite?: number } | null>>('/save_goods_favorite')
export const batchGoodsFavorite = post('/batch_goods_favorite')

export const getActitiveData = get<Reply<ActivitySale>>('/get_acitvity_info')
export const getActitiveCityProjectData = get<Reply<{ citys?: City[]; projects?: Named[] }>>('/get_city_and_project')
export const getActitiveProductData = get<PagedInside<ActivityGoods>>('/get_activity_goods_list')
export const getActitiveIconData = get<Reply<FloatingWindow>>('/get_float_window')
export const getGlobalWndow = get<Reply<FloatingWindow>>('/get_global_window')

export const couponListforgood = get<PagedInside<Coupon>>('/coupon/listforgood')
export const couponDrawall = post('/coupon/drawall')
/** Prices an order before it is placed; takes an `OrderQuery`. */
export const orderSettle = post<Reply<Settlement>>('/order_settle')

export const productEvaluateListData = get<PagedInside<Evaluation>>('/good/appraise/list')
/** The same with `prepare` 1: the tabs above the list, and the average scores. */
export const evaluationSummary = get<Reply<EvaluationSummary>>('/good/appraise/list')
export const productEvaluateDetailData = get<Reply<Evaluation>>('/good/appraise/info')
export const likeEvaluateData = post<Reply<LikeState>>('/good/appraise/like')
export const commentListData = get<PagedInside<Comment>>('/good/appraise/commentlist')
export const addCommentData = post('/good/appraise/comment')
export const delCommentData = post('/good/appraise/commentdel')
export const likeCommentData = post<Reply<LikeState>>('/good/appraise/commentlike')

/** A hospital's diaries; `id` is the hospital. */
export const getDiaryList = (data: CallData & { id: Id }) => hDiaryList(data.id, data)
