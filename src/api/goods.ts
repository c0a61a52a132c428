import type { PageQuery } from './types/reply'
import { hDiaryList } from './hospital-diary'
import { get, post } from './request'
import type { Id } from './types/common'

export { loveDiaryData as diaryLike } from './diary'
export { groupDetail } from './group'
export { getCoupon as couponDraw, getCouponList as couponListforuser } from './user-centre'

export const getGoodsList = get('/get_goods_list')
/** Whatever a goods does not have may be missing. */
export const getGoodsInfo = get('/get_goods_info')
export const getHotList = get('/goods_info/hotcombos')

export const getGoodsFavoriteList = get('/get_goods_favorite_list')
/** A toggle, although it is a GET. `data.favorite` 1: it is a favourite now. */
export const saveGoodsFavorite = get('/save_goods_favorite')
export const batchGoodsFavorite = post('/batch_goods_favorite')

export const getActitiveData = get('/get_acitvity_info')
export const getActitiveCityProjectData = get('/get_city_and_project')
export const getActitiveProductData = get('/get_activity_goods_list')
export const getActitiveIconData = get('/get_float_window')
export const getGlobalWndow = get('/get_global_window')

export const couponListforgood = get('/coupon/listforgood')
export const couponDrawall = post('/coupon/drawall')
/** Prices an order before it is placed. */
export const orderSettle = post('/order_settle')

/** With `prepare` 1: the tabs above the list, and the average scores. */
export const productEvaluateListData = get('/good/appraise/list')
export const productEvaluateDetailData = get('/good/appraise/info')
export const likeEvaluateData = post('/good/appraise/like')
export const commentListData = get('/good/appraise/commentlist')
export const addCommentData = post('/good/appraise/comment')
export const delCommentData = post('/good/appraise/commentdel')
export const likeCommentData = post('/good/appraise/commentlike')

/** A hospital's diaries; `id` is the hospital. */
export const getDiaryList = (data: PageQuery & { id: Id }) => hDiaryList(data.id, data)
