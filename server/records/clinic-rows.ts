import type { HospitalEntry } from '@/api/types/hospital'
import type { World } from '../world'
import { areaName, distanceTexts } from './areas'
import type { Clinic } from './clinics'
import { casesOf } from './diaries'
import { doctorsOf } from './doctors'
import type { Reader } from './reader'
import { soldOf, treatmentsOf } from './treatments'

export const visitsOf = (world: World, clinicId: number): number => treatmentsOf(world, clinicId).reduce((sum, treatment) => sum + soldOf(treatment), 0)

/** A row of any list of clinics. Lists name the same count differently. */
export function clinicRow(reader: Reader, clinic: Clinic): HospitalEntry {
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
    brand_id: clinic.nature === 3 ? clinic.id : 0,
    is_fine_select: { value: clinic.detail.grade === 3 ? 1 : 0 },
    grade: clinic.detail.grade,
    detail: { grade: clinic.detail.grade },
    scores: clinic.scores,
    new_scores: clinic.scores,
    show_reserve_num: visitsOf(world, clinic.id),
    show_case_num: casesOf(world, 'company_id', clinic.id),
    doctor_num: doctorCount,
    doctor_count: doctorCount,
    doctors_count: doctorCount,
    address: clinic.address,
    city_id: clinic.city_id,
    city_name: areaName(clinic.city_id),
    area_name: areaName(clinic.area_id),
    ...distanceTexts(params, clinic),
    goods,
    goodTwo: goods,
  }
}
