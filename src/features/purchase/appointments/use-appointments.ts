import { reactive } from 'vue'
import { canlceUp, getAppointment, reserveDel } from '@/api/user-centre'
import type { HttpReply, Reply } from '@/api/request'
import type { Booking } from '@/api/types/accounts'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'
import { wait } from '@/shared/time/wait'

const limit = 10
const mostPages = 10

/** What this person has booked. The list ends with an empty page, and at the latest with the tenth. */
export function useAppointments() {
  const list = usePagedList(async (page): Promise<HttpReply<PagedReply & { data: Booking[] }>> => {
    const reply = await getAppointment({ page, limit })
    const { code, status_code, message, data } = reply.data
    const rows = data?.data ?? []
    if (!data && page > 1) msg('没有更多预约记录了~')
    // What was there before is better than nothing
    if (!data && page === 1 && list.rows.length) throw new Error('No bookings in the answer')
    return { ...reply, data: { code, status_code, message, data: rows, current_page: page, last_page: rows.length && page < mostPages ? page + 1 : page } }
  })

  /** Bookings whose button waits. */
  const changing = reactive(new Set<Id>())

  /** The list tells how things stand, also when the answer got lost. A second tap never reaches the button that comes next. */
  async function change({ id, booking_status }: Booking, send: (data: { pool_id: Id }) => Promise<HttpReply<Reply>>) {
    if (changing.has(id)) return
    changing.add(id)
    const place = () => list.rows.findIndex((booking) => booking.id === id)
    const isOnFirstPage = place() < limit
    const reply = await send({ pool_id: id }).then(
      ({ data }) => data,
      () => undefined,
    )
    if (reply) msg(reply.message)
    await Promise.all([list.refresh(), wait(600)])
    const seen = list.rows[place()]
    if (!reply && (seen ? seen.booking_status === booking_status : !isOnFirstPage)) msg(noAnswer)
    changing.delete(id)
  }

  return { list, changing, cancel: (booking: Booking) => change(booking, canlceUp), remove: (booking: Booking) => change(booking, reserveDel) }
}
