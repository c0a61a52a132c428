/*
 * Turns a clinic into the entries that lists show. clinicRow gathers every field from the clinic,
 * its treatments, doctors and diaries, and the two cards below cut their selection out of that row
 * with only. A field added to the row therefore reaches a card only when it is named there as
 * well.
 */
import type { HospitalEntry } from '@/api/types/hospital'
import type { World } from '../world'
import { areaName, distanceTexts } from './areas'
import type { Clinic } from './clinics'
import { casesOf } from './diaries'
import { doctorsOf } from './doctors'
import { only } from './only'
import type { Reader } from './reader'
import { soldOf, treatmentsOf } from './treatments'

/**
 * Adds up what was sold of each of the clinic's treatments; 0 for a clinic without any. The search
 * sorts by this same sum, so the order of a list agrees with the number shown in it.
 */
export const visitsOf = (world: World, clinicId: number): number => treatmentsOf(world, clinicId).reduce((sum, treatment) => sum + soldOf(treatment), 0)

/** All that lists of clinics may tell, some of it under several names. Each gives a part of it. */
export function clinicRow(reader: Reader, clinic: Clinic): HospitalEntry {
  // The params are needed for the distance: they may say where the phone is, and without that the
  // distance texts stay empty.
  const { world, params } = reader
  const treatments = treatmentsOf(world, clinic.id)
  const doctorCount = doctorsOf(world, clinic.id).length
  const goods = treatments.slice(0, 2).map((treatment) => {
    // The price comes from the variant marked as main, or else from the first. A treatment without
    // variants still gets an entry, with an empty price.
    const main = treatment.skus.find(({ is_main }) => is_main) ?? treatment.skus[0]
    return { id: treatment.id, name: treatment.name, image_url: treatment.gallery[0] ?? '', sale_price: main?.sale_price ?? '' }
  })
  // Only a chain, nature 3, has a brand_id, and it is the clinic's own id: clinic 5 gives 5 as a
  // chain and 0 otherwise. goods and goodTwo are one and the same array, so changing one changes
  // the other.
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

/** The card that most lists show. */
export const clinicCard = (reader: Reader, clinic: Clinic) =>
  only(
    clinicRow(reader, clinic),
    'id',
    'name',
    'logo',
    'nature',
    'brand_id',
    'is_fine_select',
    'scores',
    'show_case_num',
    'show_reserve_num',
    'type',
    'city_name',
  )

/** The card of what a search found, with some of the clinic's goods. */
export const foundClinic = (reader: Reader, clinic: Clinic) =>
  only(
    clinicRow(reader, clinic),
    'id',
    'name',
    'logo',
    'detail',
    'scores',
    'show_reserve_num',
    'doctor_num',
    'address',
    'goods.id',
    'goods.name',
    'goods.sale_price',
  )
