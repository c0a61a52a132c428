import { glyphs } from './captcha'

/** Reads a picture captcha for the tests, which have no eyes: every character has strokes of its own. */
export function readPicture(address: unknown): string {
  const svg = atob(String(address).split(',')[1] ?? '')
  const drawn = Array.from(svg.matchAll(/ d="([^"]+)"/g), (match) => match[1])
  return drawn.map((strokes) => Object.keys(glyphs).find((character) => glyphs[character] === strokes) ?? '').join('')
}
