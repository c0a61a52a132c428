import type { Choice, Id } from '@/api/types/common'

/** When a shop is open, as the page for it hands it back. */
export interface OpeningHours {
  business_days: Id[]
  /** "09:00 - 18:00" when it was picked there, "09:00-18:00" as the record has it. */
  timer: string
  startTime: string
  endTime: string
}

export const openingHours = (business_days: Id[], timer: string): OpeningHours => ({
  business_days,
  timer,
  startTime: timer.slice(0, 5),
  endTime: timer.slice(-5),
})

/** The codes come as numbers or as texts. */
export const has = (codes: readonly Id[], value: Id) => codes.some((code) => Number(code) === Number(value))

/** "周一到周日09:00 - 18:00", or the days one by one in the order of `days`. */
export function hoursText(days: readonly Choice[], { business_days, timer }: Pick<OpeningHours, 'business_days' | 'timer'>): string {
  const open = days.filter(({ value }) => has(business_days, value)).map(({ name }) => name)
  return `${business_days.length === 7 ? '周一到周日' : open.join(',')}${timer}`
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
