import { beforeEach, expect, it, vi } from 'vitest'
import { toast } from '@/runtime/feedback'
import { noAnswer } from '@/shared/changes/answer'
import { useAppointments } from './use-appointments'

const { server, getAppointment, canlceUp } = vi.hoisted(() => {
  const server = { count: 0, cancelled: 0 }
  return {
    server,
    getAppointment: vi.fn(async ({ page, limit }: { page: number; limit: number }) => {
      const length = Math.max(Math.min(limit, server.count - (page - 1) * limit), 0)
      // The last page that this endpoint names is not to be trusted
      return {
        data: {
          code: 0,
          data: {
            current_page: 1,
            last_page: 1,
            data: Array.from({ length }, (_, index) => ({ id: (page - 1) * limit + index + 1 })).map(({ id }) => ({
              id,
              booking_status: id === server.cancelled ? 2 : 1,
            })),
          },
        },
      }
    }),
    canlceUp: vi.fn(async () => ({ data: { code: 0, message: '取消成功' } })),
  }
})
vi.mock('@/api/user-centre', () => ({ getAppointment, canlceUp, reserveDel: vi.fn() }))
vi.mock('@/shared/time/wait', () => ({ wait: async () => {} }))
beforeEach(() => {
  getAppointment.mockClear()
  toast.value = undefined
})

it.each([
  [25, 25, 4],
  [130, 100, 10],
  [0, 0, 1],
])('of %i bookings it shows %i, with %i requests', async (count, shown, requests) => {
  server.count = count
  const { list } = useAppointments()
  await vi.waitFor(() => expect(list.state).not.toBe('loading'))
  for (let tries = 0; tries < 12; tries++) await list.more()
  expect([list.rows.length, list.state, getAppointment.mock.calls.length]).toEqual([shown, 'end', requests])
})

it('cancels once, however often it is tapped, and begins again at the first page', async () => {
  server.count = 25
  const { list, cancel } = useAppointments()
  await vi.waitFor(() => expect(list.state).toBe('more'))
  await list.more()
  const booking = list.rows[3]!
  await Promise.all([cancel(booking), cancel(booking)])
  expect(canlceUp).toHaveBeenCalledExactlyOnceWith({ pool_id: 4 })
  expect(getAppointment.mock.lastCall?.[0].page).toBe(1)
  expect(list.rows).toHaveLength(10)
})

it.each([
  ['arrived', 4, undefined],
  ['did not arrive', 0, noAnswer],
])('has the list tell of a cancellation whose answer got lost: it %s', async (_, cancelled, told) => {
  Object.assign(server, { count: 5, cancelled: 0 })
  const { list, cancel } = useAppointments()
  await vi.waitFor(() => expect(list.state).toBe('more'))
  canlceUp.mockImplementationOnce(async () => {
    server.cancelled = cancelled
    throw new Error()
  })
  await cancel(list.rows[3]!)
  expect(toast.value?.title).toBe(told)
})

it('tells of no success when the server would not say what became of a cancellation', async () => {
  Object.assign(server, { count: 5, cancelled: 0 })
  const { list, cancel } = useAppointments()
  await vi.waitFor(() => expect(list.state).toBe('more'))
  canlceUp.mockRejectedValueOnce(new Error())
  getAppointment.mockResolvedValueOnce({ data: { code: 1, message: '稍后再试' } } as never)
  await cancel(list.rows[3]!)
  expect(toast.value?.title).toBe(noAnswer)
})
