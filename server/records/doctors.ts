import doctorSeeds from '../content/doctors.json' with { type: 'json' }
import type { World } from '../world'
import { isMarked } from './marks'
import { doctorPicture } from './pictures'
import type { Reader } from './reader'
import { seeded } from './table'

export interface Doctor {
  id: number
  name: string
  avatar: string
  sex: number
  /** 1 physician, 2 attending, 3 chief, 4 associate chief, 5 from abroad. */
  job: number
  working_year: number
  company_id: number
  is_certify: number
  star: number
  effect: number
  major: number
  service: number
  project_ids: number[]
  good_project: string
  desc: string
  certificates: { name: string; number: string; scope?: string }[]
}

export const doctors = seeded(doctorSeeds, (doctor): Doctor => ({ ...doctor, avatar: doctorPicture(doctor) }))

export const doctorsOf = (world: World, clinicId: number) => doctors(world).all.filter(({ company_id }) => company_id === clinicId)

/** As it stands inside a treatment, a post or a diary. */
export function doctorBrief(reader: Reader, doctorId: number) {
  const doctor = doctors(reader.world).find(doctorId)
  return doctor && briefOfDoctor(reader, doctor)
}

export function briefOfDoctor({ world, userId }: Reader, { id, name, avatar, is_certify, job, working_year, company_id }: Doctor) {
  return { id, name, avatar, is_certify, job, working_year, company_id, follow_state: Number(isMarked(world, 'follow', userId, 'doctor', id)) }
}
