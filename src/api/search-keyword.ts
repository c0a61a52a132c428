/*
 * Builds the search-word calls; the two wrapped in arrows accept no data.
 */
import { get, post } from './request'

export const keywordsGoods = get('/keywords/goods')
export const keywordsList = () => get('/keywords/list')()
export const keywordsClick = post('/keywords/click')
export const newHotSearch = () => get('/search/hot_search')()
