import type { Doctor as ListedDoctor } from '@/api/types/hospital'
import type { World } from '../world'
import { clinicBrief } from './clinics'
import { casesOf } from './diaries'
import { briefOfDoctor, type Doctor } from './doctors'
import { only } from './only'
import { projectNames } from './projects'
import { popularity, type Reader } from './reader'
import { soldOf, treatments } from './treatments'

/** How many people the doctor has served; of a treatment that several perform, each has a part. */
export const visitsTo = (world: World, { id }: Pick<Doctor, 'id'>): number =>
  treatments(world).all.reduce(
    (sum, treatment) => sum + (treatment.doctor_ids.includes(id) ? Math.round(soldOf(treatment) / treatment.doctor_ids.length) : 0),
    0,
  )

/** All that lists of doctors may tell. Each gives a part of it. */
export function doctorRow(reader: Reader, doctor: Doctor): ListedDoctor {
  const { world } = reader
  const cases = casesOf(world, 'doctor_id', doctor.id)
  return {
    ...briefOfDoctor(reader, doctor),
    star: doctor.star,
    effect: doctor.effect,
    major: doctor.major,
    service: doctor.service,
    show_case_num: cases,
    show_reserve_num: visitsTo(world, doctor),
    reserve_num: popularity(doctor.id, 900),
    projects: projectNames(world, doctor.project_ids),
    good_project: doctor.good_project,
    desc: doctor.desc,
    company: clinicBrief(reader, doctor.company_id),
  }
}

/** The card that most lists show. */
export const doctorCard = (reader: Reader, doctor: Doctor) =>
  only(
    doctorRow(reader, doctor),
    'id',
    'avatar',
    'name',
    'is_certify',
    'show_reserve_num',
    'working_year',
    'projects',
    'company.id',
    'company.name',
    'company.address',
    'company.distance',
    'company_id',
  )
