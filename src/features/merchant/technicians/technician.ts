import type { Id } from '@/api/types/common'
import type { Rule } from '@/shared/forms/use-faults'

export const newTechnician = () => ({
  name: '',
  image: '',
  job: '',
  /** Years. It is a number as the server gave it, and a text as soon as somebody types. */
  working_time: '' as Id,
  good_at: '',
  desc: '',
})
export type TechnicianFields = ReturnType<typeof newTechnician>

/** In their order. */
export const technicianRules: Rule<TechnicianFields>[] = [
  ['name', '技师名称不能为空'],
  ['image', '技师头像不能为空'],
  ['job', '技师头衔不能为空'],
  ['working_time', '技师资历不能为空'],
  ['good_at', '擅长技术不能为空'],
  ['desc', '简介不能为空'],
]

const names = Object.keys(newTechnician()) as (keyof TechnicianFields)[]

export const fieldsOf = (record: Partial<TechnicianFields>): TechnicianFields =>
  Object.assign(newTechnician(), Object.fromEntries(names.map((name) => [name, record[name] ?? ''])))

export const isUntouched = (fields: TechnicianFields, loaded: TechnicianFields) => names.every((name) => fields[name] === loaded[name])

/** Whether the server has this, written in its own way. */
export const saysTheSame = (fields: TechnicianFields, record: Partial<TechnicianFields>) =>
  names.every((name) => String(fields[name]).trim() === String(record[name] ?? ''))
