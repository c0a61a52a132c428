/** Amounts are counted in cents: 2550.05 less 70 is 2480.05, never 2480.0499999999997. */
export type Cents = number

/** Some sums come with commas, as "12,345.60". */
const valueOf = (amount: string | number | null | undefined) => Number(typeof amount === 'string' ? amount.replaceAll(',', '') : amount)

export function toCents(amount: string | number | null | undefined): Cents {
  const value = valueOf(amount)
  return Number.isFinite(value) ? Math.round(value * 100) : 0
}

/** "680" for whole amounts, else "680.50". */
export const printCents = (cents: Cents): string => (cents / 100).toFixed(2).replace(/\.00$/, '')

export const printMoney = (amount: string | number | null | undefined): string => printCents(toCents(amount))

/** The same where it may not be known yet: a dash then. What people wrote instead of a sum, such as "3000-5000", stands as it is. */
export function printSum(amount: string | number | null | undefined): string {
  if (amount === null || amount === undefined || amount === '') return unknownSum
  return Number.isNaN(valueOf(amount)) ? String(amount) : printMoney(amount)
}

export const unknownSum = '—'
