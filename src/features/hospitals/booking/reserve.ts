import { companyReserve } from '@/api/hospital'
import type { Reservation } from '@/api/types/hospital'
import { useChange } from '@/shared/changes/use-change'

/** Announces a visit. */
export const useReservation = (visit: () => Reservation, done: (words: string) => unknown) =>
  useChange({ rule: 'files', send: () => companyReserve(visit()), mask: '正在预约', done: ({ words }) => done(words) }).run
