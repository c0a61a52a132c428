import type { Reply } from '@/api/request'

/** The day that the server knows for a treatment; empty for none. It writes an unknown one in noughts. */
export const knownDay = ({ code, data }: Reply<{ time?: string }>): string => (code === 0 && data?.time !== '0000-00-00' ? (data?.time ?? '') : '')
