import type { Decimal, Id } from '@/api/types/common'

export interface DoctorEntry {
  id: Id
  name: string
  avatar?: string | null
  is_certify?: number | boolean | null
  star?: Decimal
  effect?: Decimal
  major?: Decimal
  service?: Decimal
  show_case_num?: number
  show_reserve_num?: number
  working_year?: number
  work_year?: number
  new_star?: Decimal
  good_project?: string
  projects?: { name: string }[]
  company?: { id?: Id; name: string; address?: string; distance?: string } | null
  company_id?: Id
}

/** Mean of the doctor's four scores, 0 to 5. One that is missing counts as none. */
export function doctorAverageScore({ star, effect, major, service }: DoctorEntry): number {
  const scores = [star, effect, major, service].map((score) => Number.parseFloat(String(score))).filter(Number.isFinite)
  return scores.length ? scores.reduce((sum, score) => sum + score, 0) / scores.length : 0
}

/** By the code that the server gives, from 1. */
const titles = ['医师', '主治医师', '主任医师', '副主任医师', '国外医师']
export const doctorTitle = (job: number | string | null | undefined) => titles[Number(job) - 1] ?? ''
