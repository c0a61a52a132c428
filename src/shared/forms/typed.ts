/** What a field takes; without any of it, everything. */
export interface Takes {
  /** So many digits and nothing else. */
  digits?: number
  /** A sum of money: digits, and cents after a point. */
  decimal?: boolean
  /** So many characters; 0 where there is no limit. */
  max?: number
  /** The text may wrap, but has no line breaks of its own. */
  oneLine?: boolean
  /** Finds what is meant in a text as people copy it. */
  read?: (text: string) => string
}

/** Letters and digits as they are meant: Chinese keyboards write wide ones as well. */
export const halfWidth = (text: string) => text.normalize('NFKC')

// A full stop may stand for the point: "12。5" is not 125
const plain = (text: string) => halfWidth(text).replaceAll('。', '.')

function cleaned(text: string, { digits, decimal, oneLine, read = (same) => same }: Takes): string {
  if (digits) return read(plain(text)).replace(/\D/g, '')
  if (decimal) return plain(text).replace(/[^\d.]/g, '')
  return read(oneLine ? text.replace(/\n/g, '') : text)
}

function fits(text: string, { digits, decimal, max }: Takes): boolean {
  const room = digits || max
  return (!room || text.length <= room) && (!decimal || /^\d*(\.\d{0,2})?$/.test(text))
}

/**
 * What a field keeps of its text. Of what is too much the new part is left out, not the end of what stood there `before`:
 * somebody who corrects the middle of a full number would lose its last digit, and not see it.
 */
export function typed(text: string, takes: Takes, before = ''): string {
  const whole = cleaned(text, takes)
  if (fits(whole, takes)) return whole

  const [old, now] = [Array.from(before), Array.from(whole)]
  const start = sameStart(old, now)
  const end = now.length - sameStart(old.slice(start).reverse(), now.slice(start).reverse())
  const rest = now.slice(end).join('')
  let kept = now.slice(0, start).join('')
  for (const character of now.slice(start, end)) {
    if (!fits(kept + character + rest, takes)) break
    kept += character
  }
  return kept + rest
}

function sameStart(one: string[], other: string[]): number {
  const different = one.findIndex((character, index) => character !== other[index])
  return different < 0 ? one.length : different
}

/** Its first characters: an emoji is one, and is never cut in half. */
export const firstOf = (text: string, count: number) => Array.from(text).slice(0, count).join('')
