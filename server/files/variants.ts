/** One drawing serves several people or clinics: each has its colours turned, and people look the other way. */

/** The same colour at another place of the colour circle. */
function turned(color: string, degrees: number): string {
  const channels = color.length === 4 ? Array.from(color.slice(1), (digit) => digit + digit) : (color.slice(1).match(/../g) ?? [])
  const [red = 0, green = 0, blue = 0] = channels.map((channel) => parseInt(channel, 16))
  const cos = Math.cos((degrees * Math.PI) / 180)
  const sin = Math.sin((degrees * Math.PI) / 180)
  // A turn around the greys keeps them, and nearly keeps how light a colour is
  const mixed = (one: number, next: number, last: number) =>
    one * (cos + (1 - cos) / 3) + next * ((1 - cos) / 3 - sin / Math.sqrt(3)) + last * ((1 - cos) / 3 + sin / Math.sqrt(3))
  // A little calmer than before: some greens would glare
  const grey = (red + green + blue) / 3
  const calm = (channel: number) => Math.round(Math.min(Math.max(grey + (channel - grey) * 0.75, 0), 255))
  return `#${[mixed(red, green, blue), mixed(green, blue, red), mixed(blue, red, green)].map((channel) => calm(channel).toString(16).padStart(2, '0')).join('')}`
}

const recolored = (part: string, degrees: number, kept: readonly string[] = []) =>
  part.replace(/#(?:[\da-f]{6}|[\da-f]{3})\b/g, (color) => (kept.includes(color) ? color : turned(color, degrees)))

/** Variant 1 is the drawing itself. */
export const logoVariant = (drawing: string, variant: number) => recolored(drawing, (variant - 1) * 75)

const hair = [
  ['#504443', '#332524'],
  ['#8a6247', '#5d3d2a'],
  ['#6d4c3d', '#452c23'],
] as const

/** Between the neck and the head, which may be tilted. */
const clothes = /(?<=<path d="M87 121c[^>]*>).*?(?=<g transform="rotate\(\S+ 100 134|<ellipse cx="66" cy="93"|<path d="M6[5-8] 8\d[Cc])/s

export function portraitVariant(drawing: string, variant: number): string {
  if (variant === 1) return drawing
  const skin = [...drawing.matchAll(/<path d="M87 1(?:16|21)[^>]*fill="([^"]+)"/g)].map(([, color = '']) => color)
  const [, top = '', ends = ''] = /y2="170"><stop stop-color="([^"]+)"\/><stop offset="1" stop-color="([^"]+)"/.exec(drawing) ?? []
  const [newTop, newEnds] = hair[variant % hair.length] ?? hair[0]
  // Grey and white hair stays as it is
  const isGrey = parseInt(top.slice(1, 3), 16) > 0x90
  const other = drawing
    .replace(/<linearGradient.*?<\/linearGradient>/, (ground) => recolored(ground, variant * 80))
    .replace(clothes, (part) => recolored(part, variant * 100, skin))
    .replace(/<\/defs>(.*)<\/svg>/s, variant % 2 ? '$&' : '</defs><g transform="matrix(-1 0 0 1 200 0)">$1</g></svg>')
  return isGrey || !top ? other : other.replaceAll(top, newTop).replaceAll(ends, newEnds)
}

/** Somebody in the clothes of somebody else. */
export function dressedAs(person: string, model: string): string {
  const coat = clothes.exec(model)?.[0].replace(/url\(#\w+\)/g, '#f6f9fb') ?? ''
  return person.replace(clothes, () => coat)
}
