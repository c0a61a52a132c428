import { get } from './request'

export const getOralAds = get('/oral/ads')
export const oralFaq = get('/oral/faq')
export const oralCategory = get('/oral/category')
export const oralPrimesCompany = get('/oral/primes_company')
