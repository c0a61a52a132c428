import { perWorld } from '../world'
import { accountOf } from './accounts'
import { Table } from './table'

/** A visit that somebody has announced to a clinic. */
export interface Booking {
  id: number
  user_id: number
  company_id: number
  /** Whom the visit is for. */
  name: string
  mobile: string
  /** 1 booked, 2 cancelled. */
  booking_status: 1 | 2
  /** For a clinic's event: who comes shows its code. */
  sign_up_id?: number
}

/** The first member's, from the oldest on. */
const seeds: [company_id: number, booking_status: 1 | 2, other?: Partial<Pick<Booking, 'name' | 'mobile' | 'sign_up_id'>>][] = [
  [5, 2],
  [2, 1],
  [3, 2],
  [8, 1, { name: '妈妈', mobile: '13900139066' }],
  [1, 1, { sign_up_id: 88 }],
  [4, 1],
  [9, 2],
  [6, 1],
  [4, 1, { name: '阿勇', mobile: '13700137021' }],
  [1, 2],
  [3, 1],
  [13, 1],
]

export const bookings = perWorld((world) => {
  const member = accountOf(world, 1)
  return new Table(
    seeds.map(([company_id, booking_status, other], index): Booking => ({
      id: index + 1,
      user_id: 1,
      company_id,
      name: member?.name ?? '',
      mobile: member?.mobile ?? '',
      booking_status,
      ...other,
    })),
  )
})
