import { perWorld, type World } from '../world'
import { newCode } from './orders'
import { Table } from './table'

/** Somebody who will come to a clinic's event, and shows the code at its counter. */
export interface SignUp {
  id: number
  event_id: number
  user_id: number
  code: string
  used: boolean
}

const seeds = [
  { id: 88, event_id: 1, user_id: 1 },
  { id: 89, event_id: 2, user_id: 12 },
]

const withCode = <Given extends object>(given: Given) => ({ ...given, code: newCode(), used: false })

export const signUps = perWorld(() => new Table(seeds.map((seed): SignUp => withCode(seed))))

export const signUp = (world: World, event_id: number, user_id: number): SignUp => signUps(world).add(withCode({ event_id, user_id }))
