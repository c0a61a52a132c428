/** Amounts are counted in cents: 2550.05 less 70 is 2480.05, never 2480.0499999999997. */
export type Cents = number

/**
 * Null and an empty string count as 0 through Number; undefined and text that is no number end as
 * 0 below.
 */
export function toCents(amount: string | number | null | undefined): Cents {
  const value = Number(amount)
  // Rounding removes the float error of the product: 19.99 * 100 is 1998.9999999999998 and becomes
  // 1999.
  return Number.isFinite(value) ? Math.round(value * 100) : 0
}

/** "680" for whole amounts, else "680.50". */
export function printCents(cents: Cents, decimals: 'short' | 'always' = 'short'): string {
  const text = (cents / 100).toFixed(2)
  return decimals === 'short' ? text.replace(/\.00$/, '') : text
}

export const printMoney = (amount: string | number | null | undefined, decimals?: 'short' | 'always') => printCents(toCents(amount), decimals)
