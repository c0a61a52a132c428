import { companyReserve } from '@/api/hospital'
import type { Reservation } from '@/api/types/hospital'
import { useChange } from '@/shared/changes/use-change'

/** Announces a visit. A clinic takes the same visit once, however often it arrives. */
export const useReservation = (visit: () => Reservation, done: (words: string) => unknown) =>
  useChange({ rule: 'overwrites', send: () => companyReserve(visit()), mask: '正在预约', done: ({ words }) => done(words) }).run
