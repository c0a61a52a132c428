import { get, post, request, type Reply } from './request'
import type { Category, Figure, ProjectOrCategory, Scheme } from './types/category'
import type { Named } from './types/common'
import type { DiaryEntry } from './types/content'
import type { GoodsBrief } from './types/goods'

export const categoryList = () => request<Reply<Category[]>>({ url: '/category', method: 'POST' })
export const categoryNext = post('/category/next')
export const getGoodsLable = post<Reply<(Named & { count?: number })[]>>('/goods/label')
export const getProjectCates = get<Reply<ProjectOrCategory>>('/goods/project')
/** The first entry's `status` is the index of the entry to select. */
export const categoryThree = () => request<Reply<Figure[]>>({ url: '/category/category_three' })
export const threeList = get<Reply<Scheme[]>>('/category/three_list')
export const categoryGoodsList = get<Reply<GoodsBrief[]>>('/category/goods_list')
export const categoryDiaryList = get<Reply<DiaryEntry[]>>('/category/diary_list')
