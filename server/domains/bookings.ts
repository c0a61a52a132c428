import { get, post, signedIn, type Call, type Endpoint } from '../frame/endpoints'
import { ok, pagedInside, pageOf, refuse } from '../frame/reply'
import { bookings, type Booking } from '../records/bookings'
import { clinics } from '../records/clinics'

function ownBooking({ world, userId, params }: Call): Booking | undefined {
  const booking = bookings(world).find(params.number('pool_id'))
  return booking?.user_id === userId ? booking : undefined
}

/** The visits that a person has announced. */
export const bookingEndpoints: Endpoint[] = [
  get(
    '/company/reserve_list',
    signedIn(({ world, userId, params }) => {
      const own = bookings(world).all.filter(({ user_id }) => user_id === userId)
      const page = pageOf(own.reverse(), params)
      const rows = page.rows.map(({ id, company_id, name, mobile, booking_status }) => ({
        id,
        company_name: clinics(world).find(company_id)?.name ?? '',
        name,
        mobile,
        booking_status,
      }))
      return pagedInside({ ...page, rows })
    }),
  ),

  post(
    '/company/reserve/up',
    signedIn((call) => {
      const booking = ownBooking(call)
      if (!booking) return refuse('预约不存在')
      if (booking.booking_status === 2) return refuse('该预约已取消')
      booking.booking_status = 2
      return ok(null, { message: '取消成功' })
    }),
  ),

  post(
    '/company/reserve/del',
    signedIn((call) => {
      const booking = ownBooking(call)
      if (!booking) return refuse('预约不存在')
      if (booking.booking_status !== 2) return refuse('请先取消预约')
      bookings(call.world).remove(booking.id)
      return ok(null, { message: '删除成功' })
    }),
  ),
]
