import type { Doctor } from '@/api/types/hospital'
import { chatWith, consult } from '@/shared/chat/open-chat'

/** Questions from the directory go to the clinic, where somebody is always there; only a doctor without one is asked in person. */
export const askClinicOf = ({ id, company }: Pick<Doctor, 'id' | 'company'>, open: Parameters<typeof consult>[2]) =>
  company ? consult(chatWith.hospital, company.id, open) : consult(chatWith.doctor, id, open)
