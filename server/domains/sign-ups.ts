/*
 * Shows clinics' events, lets people sign up for them, and lets the clinic's counter look up and
 * redeem the sign-up. Signing up writes two linked records, a sign-up with its code and a booking
 * that carries the sign-up's id. At the counter, looking up and writing off go through the same
 * check, so both refuse for the same reasons. Writing off also needs the code that the lookup
 * returned.
 */
import type { HospitalActivity } from '@/api/types/hospital'
import { get, post, signedIn, type Call } from '../frame/endpoints'
import { ok, refuse } from '../frame/reply'
import { accountOf, redeemer } from '../records/accounts'
import { areaName } from '../records/areas'
import { bookings } from '../records/bookings'
import { clinics } from '../records/clinics'
import { evaluations } from '../records/evaluations'
import { eventRow, events, type ClinicEvent } from '../records/events'
import { signUp, signUps, type SignUp } from '../records/sign-ups'

/** What people read before they sign up. */
function detail({ world, userId }: Call, event: ClinicEvent): HospitalActivity {
  // An event whose clinic is not found is still shown, with blanks and zeros in the clinic's
  // fields.
  const clinic = clinics(world).find(event.company_id)
  return {
    ...eventRow(event),
    desc: event.desc,
    company_logo: clinic?.logo ?? '',
    company_name: clinic?.name ?? '',
    company_star: clinic?.scores ?? 0,
    company_comment_num: evaluations(world).all.filter(({ company_id }) => company_id === event.company_id).length,
    loc: areaName(clinic?.area_id ?? 0),
    company_address: clinic?.address ?? '',
    user_moblie: accountOf(world, userId)?.mobile ?? '',
  }
}

/** The sign-up if this person may redeem its code, else the reason why not. */
function redeemable({ world, userId, params }: Call<'activity_id'>): { found: SignUp; event: ClinicEvent } | string {
  const person = accountOf(world, userId)
  if (person?.type !== redeemer) return '您没有核销权限'
  // Here activity_id is the id of the sign-up, whereas user_apply takes the event's id under the
  // same name.
  const found = signUps(world).find(params.number('activity_id'))
  const event = events(world).find(found?.event_id ?? 0)
  // A sign-up of another clinic gets the same answer as one that does not exist, so the counter
  // learns nothing about other clinics.
  if (!found || event?.company_id !== person.company_id) return '未找到本机构的核销码'
  return found.used ? '该核销码已使用' : { found, event }
}

/** Clinics' events: who comes, and the counter's side. */
export const signUpEndpoints = [
  get('/activity_company/user_detail', (call) => {
    const event = events(call.world).find(call.params.number('id'))
    return event ? ok(detail(call, event)) : refuse('该活动不存在')
  }),

  /** Whoever signs up finds the code among the bookings. */
  post(
    '/activity_company/user_apply',
    signedIn(({ world, userId, params }) => {
      const event = events(world).find(params.number('activity_id'))
      if (!event) return refuse('该活动不存在')
      // An event that ends at this very moment already counts as over.
      if (event.ends_at <= world.now()) return refuse('活动已结束')
      // One person signs up once for an event. This and the checks above come before anything is
      // written, so a refusal leaves no half-made booking.
      if (signUps(world).all.some(({ event_id, user_id }) => event_id === event.id && user_id === userId)) return refuse('您已报名该活动')
      const { name = '', mobile = '' } = accountOf(world, userId) ?? {}
      // The inner signUp call runs first, while the booking is being put together, so the booking
      // can carry the new sign-up's id.
      bookings(world).add({ user_id: userId, company_id: event.company_id, name, mobile, booking_status: 1, sign_up_id: signUp(world, event.id, userId).id })
      return ok(null, { message: '报名成功' })
    }),
  ),

  get(
    '/activity_company/get_write',
    signedIn((call) => {
      const wanted = redeemable(call)
      if (typeof wanted === 'string') return refuse('Error', { status_code: { sms: wanted } })
      const { found, event } = wanted
      // The name and number belong to the visitor who signed up, not to the person at the counter
      // who is asking.
      const { name = '', mobile = '' } = accountOf(call.world, found.user_id) ?? {}
      return ok({ activity_id: found.id, activity_code: found.code, activity_companys: eventRow(event), users: { name, mobile } }, { message: 'Success' })
    }),
  ),
  post(
    '/activity_company/write_off',
    signedIn((call) => {
      const wanted = redeemable(call)
      if (typeof wanted === 'string') return refuse(wanted)
      if (wanted.found.code !== call.params.text('activity_code')) return refuse('核销码不正确')
      // Marked only after the code has matched, so a mistyped code does not use up the sign-up.
      // From here on redeemable answers that it was used.
      wanted.found.used = true
      return ok(null, { message: '验证成功' })
    }),
  ),
]
