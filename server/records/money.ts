/** All sums are counted in cents; the API writes them as "680.00". */
export const cents = (yuan: string | number | undefined): number => Math.round(Number(yuan ?? 0) * 100) || 0

export const yuan = (cents: number): string => (cents / 100).toFixed(2)

/** For texts: "680", or "680.50" where there are cents. */
export const printYuan = (cents: number): string => yuan(cents).replace(/\.00$/, '')
