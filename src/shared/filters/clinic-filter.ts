import type { ListedCity } from '@/shared/location/record'

/** From 1; 0 is any. */
export const clinicTypes = ['民营医院', '公立医院', '品牌连锁', '生活美容机构', '齿科机构'].map((name, index) => ({ value: index + 1, name }))

/** Sent as they stand here, by position. */
export const clinicSorts = ['默认排序', '就诊最多', '案例最多', '评分最高'].map((name, value) => ({ value, name }))

/** What is chosen above a list of clinics or doctors; `queryOf` makes its query. A field that is missing leaves the choice to the server. */
export interface ClinicFilter {
  sort: number
  city: ListedCity
  nature?: number
}
