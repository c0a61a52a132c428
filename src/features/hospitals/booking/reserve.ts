import { companyReserve } from '@/api/hospital'
import type { Reservation } from '@/api/types/hospital'
import { useChange } from '@/shared/changes/use-change'

/** Announces a visit. */
export const useReservation = (done: (words: string) => unknown) =>
  useChange({
    rule: 'files',
    // With the next code, and from another page, it is still the same person's visit
    about: ({ company_id, reserve_name, reserve_mobile }) => ['visit', String(company_id), reserve_name, reserve_mobile],
    send: (visit: Reservation) => companyReserve(visit),
    mask: '正在预约',
    done: ({ words }) => done(words),
  }).run
