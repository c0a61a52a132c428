import type { Decimal, Id } from '@/api/types/common'
import type { HospitalEntry } from '@/api/types/hospital'
import { known, tenths, told } from './told'

export interface CompanyCardData {
  id: Id
  name: string
  logo?: string
  grade?: number
  tags?: { text: string; look?: 'gold' | 'success' | 'brand' }[]
  /** 0 to 5. */
  score?: Decimal
  /** "326案例", "3260就诊" */
  counts?: string[]
  /** More of them, on a line of their own. */
  facts?: string[]
  place?: string
  distance?: string
  offers?: OfferLineData[]
}

/** A clinic's goods, on one line. */
export interface OfferLineData {
  id: Id
  name: string
  price: Decimal
}

/** By the code that the server gives, from 1. */
const companyTypes = [
  '医疗美容诊所',
  '医疗美容门诊部',
  '整形外科门诊部',
  '医疗美容医院',
  '三级整形外科医院',
  '综合医院整形外科',
  '综合医院医疗美容科',
  '牙科诊所',
  '口腔门诊部',
  '口腔专科医院',
  '综合医院口腔科',
  '眼科专科医院',
  '综合医院眼科',
  '眼科门诊部',
  '生活美容机构',
]
export const companyTypeName = (type: number | string | undefined) => companyTypes[Number(type) - 1] ?? ''

const count = (value: number | undefined, name: string) => (Number(value) ? [`${value}${name}`] : [])

/** An institution as search and goods lists carry it. */
export const institution = (entry: HospitalEntry): CompanyCardData => ({
  id: entry.id,
  name: entry.name,
  logo: entry.logo,
  tags: [
    ...(entry.nature === 2 ? [{ text: '认证', look: 'success' as const }] : []),
    ...(entry.brand_id ? [{ text: '品牌', look: 'gold' as const }] : []),
    ...(entry.is_fine_select?.value === 1 ? [{ text: '精选', look: 'brand' as const }] : []),
  ],
  score: entry.scores,
  counts: [...count(entry.show_case_num, '案例'), ...count(entry.show_reserve_num, '就诊')],
  place: [companyTypeName(entry.type), entry.city_name].filter(Boolean).join(' '),
})

/** Those of its goods that a list of clinics shows with it. */
export const offersOf = (goods: HospitalEntry['goods']): OfferLineData[] => (goods ?? []).map(({ id, name, sale_price }) => ({ id, name, price: sale_price }))

/** A clinic with its address and offers, as search finds it. */
export const clinicWithOffers = (entry: HospitalEntry): CompanyCardData => ({
  id: entry.id,
  name: entry.name,
  logo: entry.logo,
  grade: entry.detail?.grade,
  score: entry.scores,
  counts: known(told`${tenths(entry.scores)}分`),
  facts: known(told`就诊人数：${entry.show_reserve_num}`, told`医生数：${entry.doctor_num}`),
  place: entry.address,
  offers: offersOf(entry.goods),
})

/** The same where counts of nothing are left out. */
export const clinicOfProject = (entry: HospitalEntry): CompanyCardData => ({
  ...clinicWithOffers(entry),
  facts: [...(entry.show_reserve_num ? [`就诊人数：${entry.show_reserve_num}`] : []), ...(entry.doctor_num ? [`医生数：${entry.doctor_num}`] : [])],
})

interface VisitedHospital {
  id: Id
  name: string
  logo?: string
  grade?: number
  new_scores?: Decimal
  show_reserve_num?: number
  doctor_count?: number
  address?: string
  distance?: string
}

/** A hospital as footprints and follow lists carry it. */
export const visitedHospital = (entry: VisitedHospital): CompanyCardData => ({
  id: entry.id,
  name: entry.name,
  logo: entry.logo,
  grade: entry.grade,
  score: entry.new_scores,
  counts: known(told`${tenths(entry.new_scores)}分`),
  facts: known(told`就诊人数：${entry.show_reserve_num}`, told`医生数：${entry.doctor_count}`),
  place: entry.address,
  distance: entry.distance,
})
