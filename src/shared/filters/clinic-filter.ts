import type { Id } from '@/api/types/common'

/** From 1; 0 is any. */
export const clinicTypes = ['民营医院', '公立医院', '品牌连锁', '生活美容机构', '齿科机构'].map((name, index) => ({ value: index + 1, name }))

/** Sent as they stand here, by position. */
export const clinicSorts = ['默认排序', '就诊最多', '案例最多', '评分最高'].map((name, value) => ({ value, name }))

/** The chosen part of a query for clinics or doctors. A field that is missing leaves the choice to the server. */
export interface ClinicFilter {
  sort: number
  city_id?: Id
  nature?: number
}
