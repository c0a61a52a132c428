import clinicSeeds from '../content/clinics.json' with { type: 'json' }
import { distanceTexts } from './areas'
import { isMarked } from './marks'
import { clinicLogo, clinicPlaces } from './pictures'
import type { Reader } from './reader'
import { seeded } from './table'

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
