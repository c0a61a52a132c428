/*
 * Serves the doctor list, a doctor's page and papers, the common questions and the microblog.
 * Handlers find the record and refuse when there is none; the shape of the replies comes from the
 * shared rows and from the details beside this code.
 */
import { get, post } from '../../frame/endpoints'
import { ok, pagedWithMeta, pageOf, refuse, withRows } from '../../frame/reply'
import { findDoctors } from '../../records/doctor-search'
import { doctors, doctorsOf } from '../../records/doctors'
import { doctorCard, doctorRow } from '../../records/doctor-rows'
import { footprintOf, leaveFootprint } from '../../records/footprints'
import { only } from '../../records/only'
import { doctorPage, doctorPapers } from './details'
import { faq } from './faq'
import { microblog } from './microblog'

const gone = '该医生不存在'

export const doctorEndpoints = [
  /** Those of one clinic, or of a city: every call carries one, 0 means all. */
  post('/doctor/list', (call) => {
    const { world, params } = call
    const clinic = params.number('company_id')
    // A clinic wins over everything else: city, kind and order are then ignored, so its doctors
    // appear whatever city the call carries.
    const found = clinic
      ? doctorsOf(world, clinic)
      : findDoctors(world, { city_id: params.number('city_id'), nature: params.number('nature') }, params.number('sort'))
    // Paged before the rows are built, so only the doctors on this page are turned into cards.
    const page = pageOf(found, params)
    return pagedWithMeta(
      withRows(page, (doctor) => ({
        ...doctorCard(call, doctor),
        ...only(doctorRow(call, doctor), 'job', 'reserve_num', 'star', 'effect', 'major', 'service', 'show_case_num'),
      })),
    )
  }),

  get('/doctor/index', (call) => {
    const doctor = doctors(call.world).find(call.params.number('id'))
    if (!doctor) return refuse(gone)
    // Comes after the refusal, so a number without a doctor leaves no footprint.
    leaveFootprint(call.world, call.userId, footprintOf.doctor, doctor.id)
    return ok(doctorPage(call, doctor))
  }),

  get('/doctor/info', (call) => {
    const doctor = doctors(call.world).find(call.params.number('id'))
    // Reading the papers leaves no footprint, unlike opening the page.
    return doctor ? ok(doctorPapers(call, doctor)) : refuse(gone)
  }),

  get('/doctor/faq', () => ok(faq)),

  microblog,
]
