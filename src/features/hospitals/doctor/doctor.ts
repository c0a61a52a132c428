import type { Doctor } from '@/api/types/hospital'
import { chatWith, consult } from '@/shared/chat/open-chat'

const jobs = ['', '医师', '主治医师', '主任医师', '副主任医师', '国外医师']
/** Empty for a title that nobody told. */
export const getDoctorJobName = (job?: number): string => jobs[job ?? 0] ?? ''

/** Questions from the directory go to the clinic, where somebody is always there; only a doctor without one is asked in person. */
export const askClinicOf = ({ id, company }: Pick<Doctor, 'id' | 'company'>, open: Parameters<typeof consult>[2]) =>
  company ? consult(chatWith.hospital, company.id, open) : consult(chatWith.doctor, id, open)
