/** What a field keeps of what was typed or pasted: so many digits, a sum with its cents, or everything. */
export function typed(text: string, { digits = 0, decimal = false }): string {
  if (digits) return text.replace(/\D/g, '').slice(0, digits)
  if (decimal) return /^\d*(\.\d{0,2})?/.exec(text.replace(/[^\d.]/g, ''))?.[0] ?? ''
  return text
}
