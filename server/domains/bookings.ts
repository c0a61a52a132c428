/*
 * Serves visits to clinics: the clinic's notes on appointments, booking, the member's own list,
 * cancelling and deleting. A booking starts with status 1, cancelling sets it to 2, and only then
 * can it be deleted. It may be linked to a sign-up, which the list shows as activity_id and which
 * goes when the booking is cancelled.
 */
import type { Reservation } from '@/api/types/hospital'
import { get, post, signedIn, type Call } from '../frame/endpoints'
import type { Params, Read } from '../frame/params'
import { ok, pagedInside, pageOf, refuse, withRows } from '../frame/reply'
import { bookings, type Booking } from '../records/bookings'
import { accountOf, isMobile } from '../records/accounts'
import { clinics } from '../records/clinics'
import { signUps } from '../records/sign-ups'
import { useCode } from '../records/sms-codes'
import type { World } from '../world'

/**
 * Somebody else's booking gives undefined just like an unknown id, so the callers answer both with
 * the same words.
 */
function ownBooking({ world, userId, params }: Call<'pool_id'>): Booking | undefined {
  const booking = bookings(world).find(params.number('pool_id'))
  return booking?.user_id === userId ? booking : undefined
}

/**
 * satisfies checks the fields against the type but keeps the inferred one, which faultIn takes
 * over through ReturnType.
 */
const visitIn = (params: Params<keyof Reservation>) =>
  ({
    company_id: params.number('company_id'),
    city_id: params.number('city_id'),
    reserve_name: params.text('reserve_name'),
    reserve_sex: params.number('reserve_sex'),
    reserve_mobile: params.text('reserve_mobile'),
    reserve_change_mobile: params.number('reserve_change_mobile'),
    reserve_cache_key: params.text('reserve_cache_key'),
    reserve_verify_code: params.text('reserve_verify_code'),
  }) satisfies Read<Reservation>

/** Whether the member may book under this number. Another one than their own may have to be proved: the sheet asks for that, the plain form does not. */
function faultIn(world: World, visit: ReturnType<typeof visitIn>, mobile: string): string | undefined {
  // mobile is the number the caller settled on, from the form or the account, so it is empty only
  // if neither has one.
  if (!isMobile(mobile)) return mobile ? '手机号格式有误' : '请输入手机号'
  if (visit.reserve_change_mobile !== 1) return undefined
  // Comes after the check of the number, so that a malformed one does not cost the member a code.
  const proof = useCode(world, 'visit', { key: visit.reserve_cache_key }, visit.reserve_verify_code)
  if ('refused' in proof) return proof.refused
  // The code proves the number it was sent to. If the number in the form was changed after that,
  // the two differ and the code proves nothing for the new one.
  return proof.mobile === mobile ? undefined : '手机号已更改，请重新获取验证码'
}

/** The visits that a person has announced. */
export const bookingEndpoints = [
  get('/company/appoint_info', ({ world, params }) => {
    const clinic = clinics(world).find(params.number('company_id'))
    return clinic ? ok({ company: { desc: clinic.appoint_info } }) : refuse('该机构不存在')
  }),

  post(
    '/company/reserve',
    signedIn(({ world, userId, params }) => {
      const visit = visitIn(params)
      const { company_id, reserve_name: name } = visit
      // Uses || because a form without a number yields an empty text, which ?? would keep.
      const mobile = visit.reserve_mobile || (accountOf(world, userId)?.mobile ?? '')
      if (!clinics(world).find(company_id)) return refuse('该机构不存在')
      if (!name) return refuse('请输入姓名')

      // Stays the last check, since it can use up the SMS code: a missing name found only
      // afterwards would force the member to ask for another.
      const fault = faultIn(world, visit, mobile)
      if (fault) return refuse(fault)
      bookings(world).add({ user_id: userId, company_id, name, mobile, booking_status: 1 })
      return ok(null, { message: '预约成功' })
    }),
  ),

  get(
    '/company/reserve_list',
    signedIn(({ world, userId, params }) => {
      // filter makes a new array, so the reverse below turns that one and leaves the stored order
      // alone. The booking stored last comes first.
      const own = bookings(world).all.filter(({ user_id }) => user_id === userId)
      const page = pageOf(own.reverse(), params)
      // A clinic that is gone leaves an empty company name instead of breaking the list. For a
      // cancelled booking, or one without a sign-up, the spread condition is falsy and adds no
      // activity_id at all.
      return pagedInside(
        withRows(page, ({ id, company_id, name, mobile, booking_status, sign_up_id }) => ({
          id,
          company_name: clinics(world).find(company_id)?.name ?? '',
          name,
          mobile,
          booking_status,
          ...(booking_status === 1 && sign_up_id && { activity_id: sign_up_id }),
        })),
      )
    }),
  ),

  post(
    '/company/reserve/up',
    signedIn((call) => {
      const booking = ownBooking(call)
      if (!booking) return refuse('预约不存在')
      if (booking.booking_status === 2) return refuse('该预约已取消')
      booking.booking_status = 2
      // The booking keeps its sign_up_id after this; the list hides it by looking at the status.
      if (booking.sign_up_id) signUps(call.world).remove(booking.sign_up_id)
      return ok(null, { message: '取消成功' })
    }),
  ),

  post(
    '/company/reserve/del',
    signedIn((call) => {
      const booking = ownBooking(call)
      if (!booking) return refuse('预约不存在')
      // Deleting does not touch the sign-up, so an open booking deleted directly would leave its
      // sign-up behind.
      if (booking.booking_status !== 2) return refuse('请先取消预约')
      bookings(call.world).remove(booking.id)
      return ok(null, { message: '删除成功' })
    }),
  ),
]
