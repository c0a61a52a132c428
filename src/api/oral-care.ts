import { get, type PagedInside, type Reply } from './request'
import type { Id, Named } from './types/common'
import type { FeedRow, OralAds } from './types/home'

export const getOralAds = get<Reply<OralAds>>('/oral/ads')
export const oralFaq = get<Reply<{ faq: string; project_id: Id }[]>>('/oral/faq')
export const oralCategory = get<Reply<Named[]>>('/oral/category')
export const oralPrimesCompany = get<PagedInside<FeedRow>>('/oral/primes_company')
