import { get, post, request, type PagedWithMeta, type Reply } from './request'
import type { GoodsEntry } from './types/goods'
import type { HotSearches, HotWord } from './types/home'

export const keywordsGoods = get<PagedWithMeta<GoodsEntry> & { title: string }>('/keywords/goods')
export const keywordsList = () => request<Reply<HotWord[]>>({ url: '/keywords/list' })
export const keywordsClick = post('/keywords/click')
export const newHotSearch = () => request<Reply<HotSearches>>({ url: '/search/hot_search' })
