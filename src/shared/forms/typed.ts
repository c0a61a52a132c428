/** What a field keeps of what was typed or pasted: so many digits, a sum with its cents, or everything. */
export function typed(text: string, { digits = 0, decimal = false }): string {
  // Chinese keyboards write wide digits, and a full stop for the point: "12。5" is not 125
  const figures = () => text.normalize('NFKC').replaceAll('。', '.')
  if (digits) return figures().replace(/\D/g, '').slice(0, digits)
  if (decimal) return /^\d*(\.\d{0,2})?/.exec(figures().replace(/[^\d.]/g, ''))?.[0] ?? ''
  return text
}

/** Its first characters: an emoji is one, and is never cut in half. */
export const firstOf = (text: string, count: number) => Array.from(text).slice(0, count).join('')
