import { get, type Reply } from './request'
import type { Suggestions } from './types/home'

export const associativeSearch = get<Reply<Suggestions>>('/associative_search/index')
