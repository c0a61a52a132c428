/** Opens the dialler with the number; the person starts the call. Call it from a tap. */
export function dial(number: string | number) {
  const digits = String(number).replace(/[^\d+,*#]/g, '')
  if (digits) location.href = `tel:${encodeURIComponent(digits)}`
}
