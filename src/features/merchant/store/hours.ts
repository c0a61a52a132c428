import { isSameId } from '@/api/same-id'
import type { Choice, Id } from '@/api/types/common'
import type { StoreFields } from '@/api/types/shop'

export type OpeningHours = Pick<StoreFields, 'business_days' | 'business_star' | 'business_end' | 'busStr'> & {
  /** "09:00 - 18:00" when it was picked, "09:00-18:00" as the record has it. */
  timer: string
}

/** In words: "周一到周日09:00 - 18:00", or the days one by one in the order of `choices`. */
export function openingHours(choices: readonly Choice[], business_days: Id[], timer: string): OpeningHours {
  // The codes come as numbers or as texts
  const open = choices.filter(({ value }) => business_days.some((code) => isSameId(code, value))).map(({ name }) => name)
  const days = business_days.length === 7 ? '周一到周日' : open.join()
  return { business_days, timer, business_star: timer.slice(0, 5), business_end: timer.slice(-5), busStr: `${days}${timer}` }
}

const numbers = (count: number) => Array.from({ length: count }, (_, index) => String(index).padStart(2, '0'))
const column = (texts: readonly string[]) => texts.map((text) => ({ text, value: text }))

/** The wheel: a start and an end within one day. */
export const wheelColumns = [numbers(24), [':'], numbers(60), ['-'], numbers(24), [':'], numbers(60)].map(column)

/** The span that the wheel shows; nothing when it would end before it begins. */
export function spanOf(rows: readonly (string | number)[]): string | undefined {
  const [start, end] = [rows.slice(0, 3).join(''), rows.slice(4).join('')]
  return start < end ? `${start} - ${end}` : undefined
}

/** Where the wheel stands for "09:00 - 18:00", or "09:00-18:00"; at its start before there are any hours. */
export const rowsOf = (span: string) => (span || '00:00-00:00').replaceAll(' ', '').split(/([:-])/)
