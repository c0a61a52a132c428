import clinicSeeds from '../content/clinics.json' with { type: 'json' }
import type { World } from '../world'
import { areaName, distanceTexts } from './areas'
import { casesOf } from './diaries'
import { doctorsOf } from './doctors'
import { isMarked } from './marks'
import { clinicLogo, clinicPlaces } from './pictures'
import type { Reader } from './reader'
import { seeded } from './table'
import { soldOf, treatmentsOf } from './treatments'

export interface Clinic {
  id: number
  name: string
  logo: string
  /** Its front and rooms. */
  gallery: string[]
  /** What it is by licence, 1 to 15. */
  type: number
  /** 1 private, 2 public, 3 chain, 4 everyday beauty, 5 dental. */
  nature: number
  /** 0: listed, but without doctors and treatments. */
  is_join: number
  is_audit: number
  zizhi_status: number
  city_id: number
  area_id: number
  business_area_id: number
  address: string
  latitude: number
  longitude: number
  business_time: { week: string; hours: string }[]
  scores: number
  milieus: number
  professions: number
  service: number
  effect: number
  desc: string
  support: string[]
  detail: { grade: number; tags: string[]; professional_introduction: string[] }
  license: string
  /** The gift for those who book a visit; empty for none. */
  appoint_info: string
}

export const clinics = seeded(clinicSeeds, (clinic): Clinic => ({
  appoint_info: '',
  ...clinic,
  logo: clinicLogo(clinic),
  gallery: clinicPlaces(clinic),
  is_audit: 1,
}))

export const visitsOf = (world: World, clinicId: number): number => treatmentsOf(world, clinicId).reduce((sum, treatment) => sum + soldOf(treatment), 0)

/** As it stands inside a treatment, a doctor or a post. */
export function clinicBrief(reader: Reader, clinicId: number) {
  const clinic = clinics(reader.world).find(clinicId)
  return clinic && briefOfClinic(reader, clinic)
}

export function briefOfClinic({ world, userId, params }: Reader, clinic: Clinic) {
  const { id, name, logo, address, is_audit, is_join, latitude, longitude, scores } = clinic
  return {
    id,
    name,
    logo,
    address,
    is_audit,
    is_join,
    latitude,
    longitude,
    scores,
    follow_state: Number(isMarked(world, 'follow', userId, 'clinic', id)),
    ...distanceTexts(params, clinic),
  }
}

/** A row of any list of clinics. Lists name the same count differently. */
export function clinicRow(reader: Reader, clinic: Clinic) {
  const { world, params } = reader
  const treatments = treatmentsOf(world, clinic.id)
  const doctorCount = doctorsOf(world, clinic.id).length
  const goods = treatments.slice(0, 2).map((treatment) => {
    const main = treatment.skus.find(({ is_main }) => is_main) ?? treatment.skus[0]
    return { id: treatment.id, name: treatment.name, image_url: treatment.gallery[0] ?? '', sale_price: main?.sale_price ?? '' }
  })
  return {
    id: clinic.id,
    name: clinic.name,
    logo: clinic.logo,
    type: clinic.type,
    nature: clinic.nature,
    is_join: clinic.is_join,
    zizhi_status: clinic.zizhi_status,
    brand_id: clinic.nature === 3 ? clinic.id : 0,
    is_fine_select: { value: clinic.detail.grade === 3 ? 1 : 0, name: '优选' },
    grade: clinic.detail.grade,
    detail: { grade: clinic.detail.grade, tags: clinic.detail.tags },
    scores: clinic.scores,
    new_scores: clinic.scores,
    star: clinic.scores,
    show_reserve_num: visitsOf(world, clinic.id),
    show_case_num: casesOf(world, 'company_id', clinic.id),
    doctor_num: doctorCount,
    doctor_count: doctorCount,
    doctors_count: doctorCount,
    address: clinic.address,
    city_id: clinic.city_id,
    city_name: areaName(clinic.city_id),
    area_name: areaName(clinic.area_id),
    latitude: clinic.latitude,
    longitude: clinic.longitude,
    ...distanceTexts(params, clinic),
    goods,
    goodTwo: goods,
  }
}
