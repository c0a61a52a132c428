import doctorSeeds from '../content/doctors.json' with { type: 'json' }
import type { World } from '../world'
import { clinicBrief } from './clinics'
import { casesOf } from './diaries'
import { isMarked } from './marks'
import { doctorPicture } from './pictures'
import { projectNames } from './projects'
import { popularity, type Reader } from './reader'
import { seeded } from './table'
import { soldOf, treatments } from './treatments'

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
  return doctor && briefOf(reader, doctor)
}

function briefOf({ world, userId }: Reader, { id, name, avatar, is_certify, job, working_year, company_id }: Doctor) {
  return { id, name, avatar, is_certify, job, working_year, company_id, follow_state: Number(isMarked(world, 'follow', userId, 'doctor', id)) }
}

/** How many people the doctor has served; of a treatment that several perform, each has a part. */
export const visitsTo = (world: World, { id }: Pick<Doctor, 'id'>): number =>
  treatments(world).all.reduce(
    (sum, treatment) => sum + (treatment.doctor_ids.includes(id) ? Math.round(soldOf(treatment) / treatment.doctor_ids.length) : 0),
    0,
  )

/** A row of any list of doctors. */
export function doctorRow(reader: Reader, doctor: Doctor) {
  const { world } = reader
  const cases = casesOf(world, 'doctor_id', doctor.id)
  return {
    ...briefOf(reader, doctor),
    sex: doctor.sex,
    star: doctor.star,
    effect: doctor.effect,
    major: doctor.major,
    service: doctor.service,
    case_num: cases,
    show_case_num: cases,
    show_reserve_num: visitsTo(world, doctor),
    reserve_num: popularity(doctor.id, 900),
    projects: projectNames(world, doctor.project_ids),
    good_project: doctor.good_project,
    desc: doctor.desc,
    company: clinicBrief(reader, doctor.company_id),
  }
}
