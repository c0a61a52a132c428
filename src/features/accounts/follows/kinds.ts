import { push } from '@/runtime/navigation'
import type { Id } from '@/api/types/common'

/** Kinds of accounts as the server numbers them, in the order of their tabs. Only people, clinics and doctors are anybody's fans. */
export const followKinds = [
  { type: 1, name: '机构' },
  { type: 2, name: '医生' },
  { type: 0, name: '用户' },
  { type: 4, name: '手艺人' },
  { type: 5, name: '厂家' },
  { type: 6, name: '协会' },
]
export const fanKinds = followKinds.slice(0, 4)

const homes = { 1: '/pagesB/hospital/index', 2: '/pagesB/doctor/index' } as const

export const hasHome = (type: number): type is keyof typeof homes => type in homes

export function openHome(type: number, id: Id) {
  if (hasHome(type)) push(homes[type], { id })
}

/** The server tells no last page here: a shorter one is the last. */
export const pageSize = 8
