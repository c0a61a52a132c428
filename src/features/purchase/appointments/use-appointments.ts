import { computed, ref } from 'vue'
import { canlceUp, getAppointment, reserveDel } from '@/api/user-centre'
import type { HttpReply } from '@/api/request'
import type { Booking } from '@/api/types/accounts'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { isAccepted } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'
import { usePagedList, type PagedReply } from '@/shared/loading/use-paged-list'
import { wait } from '@/shared/time/wait'

const limit = 10
const mostPages = 10

/** What this person has booked. The list ends with an empty page, and at the latest with the tenth. */
export function useAppointments() {
  const list = usePagedList(
    async (page): Promise<HttpReply<PagedReply & { data: Booking[] }>> => {
      const reply = await getAppointment({ page, limit })
      const { code, message, data } = reply.data
      const rows = data?.data ?? []
      // Behind the last page may come none at all
      if (page > 1 && !rows.length && !data?.current_page) msg('没有更多预约记录了~')
      return { ...reply, data: { code, message, data: rows, current_page: page, last_page: rows.length && page < mostPages ? page + 1 : page } }
    },
    { once: true },
  )

  /** The list tells how things stand. A second tap never reaches the button that comes next. */
  async function showAnew(words: string) {
    msg(words)
    await Promise.all([list.refresh(), wait(600)])
  }
  const latest = ref<Id>()
  const { busy, run } = useChange({
    rule: 'asks',
    send({ id }: Booking, end: typeof canlceUp) {
      latest.value = id
      return end({ pool_id: id })
    },
    async isDone({ id, booking_status }) {
      const page = Math.ceil((list.rows.findIndex((booking) => booking.id === id) + 1) / limit)
      const { data: reply } = await getAppointment({ page, limit })
      if (!isAccepted(reply)) throw new Error(reply.message)
      return !reply.data?.data.some((booking) => booking.id === id && booking.booking_status === booking_status)
    },
    done: ({ words }) => showAnew(words),
    failed: ({ words }) => showAnew(words),
  })

  return {
    list,
    /** The booking whose button waits. */
    changing: computed(() => (busy.value ? latest.value : undefined)),
    cancel: (booking: Booking) => run(booking, canlceUp),
    remove: (booking: Booking) => run(booking, reserveDel),
  }
}
