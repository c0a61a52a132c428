import { perWorld } from '../world'
import { newCode } from './orders'
import { Table } from './table'

/** Somebody who will come to a clinic's event, and shows the code at its counter. */
export interface SignUp {
  id: number
  company_id: number
  user_id: number
  title: string
  image: string
  code: string
  used: boolean
}

const seeds = [
  { id: 88, company_id: 1, user_id: 1, title: '周六开放日：皮肤检测和换季护理小课', image: 'banner/4.jpg' },
  { id: 89, company_id: 1, user_id: 12, title: '光电项目说明会：医生答疑专场', image: 'banner/1.jpg' },
]

export const signUps = perWorld(() => new Table(seeds.map((seed): SignUp => ({ ...seed, code: newCode(), used: false }))))
