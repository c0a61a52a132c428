/** What a text stands on, and what it and its links are written in, where it says nothing else: the tokens' values. */
const paper = '#ffffff'
const ink = '#222327'
const link = '#d6224b'
/** Below this contrast words vanish. Pale notes and bright headings stay as they were meant. */
const least = 2

const brush = document.createElement('canvas').getContext('2d', { willReadFrequently: true })
const lights = new Map<string, number>()

/** How bright a color is on paper, from 0 to 1. */
function lightOf(color: string): number {
  const known = lights.get(color)
  if (known !== undefined || !brush) return known ?? 0
  for (const layer of [paper, color]) {
    brush.fillStyle = layer
    brush.fillRect(0, 0, 1, 1)
  }
  const [red = 0, green = 0, blue = 0] = Array.from(brush.getImageData(0, 0, 1, 1).data, (value) => (value / 255) ** 2.2)
  const light = 0.2126 * red + 0.7152 * green + 0.0722 * blue
  lights.set(color, light)
  return light
}

function contrast(one: string, other: string): number {
  const [first, second] = [lightOf(one), lightOf(other)]
  return (Math.max(first, second) + 0.05) / (Math.min(first, second) + 0.05)
}

/** The nearest answer from here upwards. */
function inherited(element: HTMLElement | null, answer: (element: HTMLElement) => string | false): string | undefined {
  for (let place = element; place; place = place.parentElement) {
    const found = answer(place)
    if (found) return found
  }
  return undefined
}

const hasWords = ({ childNodes }: Node) => Array.from(childNodes).some((node) => node.nodeType === Node.TEXT_NODE && node.textContent?.trim())

/** Words whose ground did not come along, or the other way round, get a color in which they can be read. */
export function keepReadable(element: HTMLElement) {
  if (!hasWords(element)) return
  const ground = inherited(element, ({ style }) => style.backgroundColor) ?? paper
  const written = inherited(element, ({ style, localName }) => style.color || (localName === 'a' && link)) ?? ink
  if (contrast(written, ground) >= least) return
  element.style.color = contrast(ink, ground) >= least ? ink : paper
}
