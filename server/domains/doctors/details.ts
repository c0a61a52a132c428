/*
 * Turns a doctor's record into two replies: the public page with its numbers and follow state, and
 * the papers with certificates and career start. Both take most fields from the shared doctor rows
 * and add what is their own. Neither changes the world.
 */
import type { Doctor as DoctorRecord, DoctorDetails } from '@/api/types/hospital'
import { areaName } from '../../records/areas'
import { clinics } from '../../records/clinics'
import { tokenOf } from '../../records/doctor-posts'
import { type Doctor } from '../../records/doctors'
import { doctorCard, doctorRow } from '../../records/doctor-rows'
import { isMarked, markersOf } from '../../records/marks'
import { only } from '../../records/only'
import { popularity, type Reader } from '../../records/reader'
import { yearOf } from '../../records/times'

/** A doctor's own page. */
export function doctorPage(reader: Reader, doctor: Doctor): DoctorRecord {
  const { world, userId } = reader
  // `fans` adds the members who really follow to a made-up base, so following raises it by exactly
  // one. The other two numbers are made up alone.
  return {
    ...doctorCard(reader, doctor),
    ...only(doctorRow(reader, doctor), 'star', 'effect', 'major', 'service', 'show_case_num', 'job', 'desc'),
    attentions: popularity(doctor.id, 60),
    fans: popularity(doctor.id + 40, 4000) + markersOf(world, 'follow', 'doctor', doctor.id).length,
    likes: popularity(doctor.id + 80, 9000),
    foucs: Number(isMarked(world, 'follow', userId, 'doctor', doctor.id)),
    weibo_access_token: tokenOf(world, doctor.id),
  }
}

/**
 * Maps each field of the reply to the name under which the paper stands in the doctor's record;
 * the names must match exactly.
 */
const certificates = { qualification_certificate_image: '医师资格证书', work_certificate_image: '医师执业证书' }

/** Who the doctor is on paper. */
export function doctorPapers(reader: Reader, doctor: Doctor): DoctorDetails {
  const { world } = reader
  const clinic = clinics(world).find(doctor.company_id)
  // Counted back from when the world started, so the year stays put when its clock moves on: a
  // start in 2026 and 12 years of work give 2014.
  const year = yearOf(world.startedAt) - doctor.working_year
  // Tells only whether the doctor has a paper of that name: the picture is the same for all, and
  // empty without one.
  const image = (name: string) => (doctor.certificates.some((paper) => paper.name === name) ? 'licence/2.jpg' : '')
  // The month comes from the number and stays within 01 to 12: doctor 7 gets 08, doctor 12 gets
  // 01.
  return {
    ...only(doctorRow(reader, doctor), 'id', 'avatar', 'name', 'job', 'projects.name', 'desc'),
    sex: doctor.sex,
    company: clinic && { id: clinic.id, name: clinic.name, city_name: areaName(clinic.city_id) },
    working_at: `${year}-${String((doctor.id % 12) + 1).padStart(2, '0')}`,
    detail: Object.fromEntries(Object.entries(certificates).map(([field, name]) => [field, image(name)])),
  }
}
