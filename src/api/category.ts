import { get, post } from './request'

export const categoryList = () => post('/category')()
export const categoryNext = post('/category/next')
export const getGoodsLable = post('/goods/label')
export const getProjectCates = get('/goods/project')
/** The first entry's `status` is the index of the entry to select. */
export const categoryThree = () => get('/category/category_three')()
export const threeList = get('/category/three_list')
export const categoryGoodsList = get('/category/goods_list')
export const categoryDiaryList = get('/category/diary_list')
