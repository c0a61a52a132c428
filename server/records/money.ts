/** All sums are counted in cents; the API writes them as "680.00". */
export const cents = (yuan: string | number | undefined): number => Math.round(Number(yuan ?? 0) * 100) || 0

export const yuan = (cents: number): string => (cents / 100).toFixed(2)
