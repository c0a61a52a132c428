import type { TechnicianFields } from '@/api/types/merchant'
import type { Rule } from '@/shared/forms/use-faults'

/** All that an owner writes, as typed. */
export type TechnicianDraft = Record<keyof TechnicianFields, string>

export const newTechnician = (): TechnicianDraft => ({ name: '', image: '', job: '', working_time: '', good_at: '', desc: '' })

/** In the form, and in what was sent: there in this order. */
export const technicianLabels: TechnicianDraft = { name: '名称', image: '技师头像', job: '头衔', working_time: '资历', good_at: '擅长', desc: '简介' }

/** In their order. */
export const technicianRules: Rule<TechnicianDraft>[] = [
  ['name', '技师名称不能为空'],
  ['image', '技师头像不能为空'],
  ['job', '技师头衔不能为空'],
  ['working_time', '技师资历不能为空'],
  ['good_at', '擅长技术不能为空'],
  ['desc', '简介不能为空'],
]

const names = Object.keys(newTechnician()) as (keyof TechnicianDraft)[]

export const fieldsOf = (record: Partial<TechnicianFields>): TechnicianDraft =>
  Object.assign(newTechnician(), Object.fromEntries(names.map((name) => [name, String(record[name] ?? '')])))

/** Whether the server has this, written in its own way. */
export const saysTheSame = (fields: TechnicianDraft, record: Partial<TechnicianFields>) =>
  names.every((name) => fields[name].trim() === String(record[name] ?? ''))
