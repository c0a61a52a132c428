/** Amounts are counted in cents: 2550.05 less 70 is 2480.05, never 2480.0499999999997. */
export type Cents = number

export function toCents(amount: string | number | null | undefined): Cents {
  const value = Number(amount)
  return Number.isFinite(value) ? Math.round(value * 100) : 0
}

/** "680" for whole amounts, else "680.50". */
export const printCents = (cents: Cents): string => (cents / 100).toFixed(2).replace(/\.00$/, '')

export const printMoney = (amount: string | number | null | undefined): string => printCents(toCents(amount))

/** The same where it may not be known yet: a dash then. */
export const printSum = (amount: string | number | null | undefined): string =>
  amount === null || amount === undefined || amount === '' ? unknownSum : printMoney(amount)

export const unknownSum = '—'
