/*
 * Draws picture captchas as SVG and checks what was typed for them. `drawCaptcha` picks four
 * characters, remembers them with the phone number under a random key, and returns the key with
 * the picture. `readCaptcha` takes that key back and gives out the number only for a right and
 * timely answer. The memory belongs to one world, and its times come from that world's clock.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { minute } from '../../records/times'
import { perWorld, type World } from '../../world'

/** Strokes on a field of 20 by 30. Only characters that nobody mistakes for another one. */
export const glyphs: Record<string, string> = {
  3: 'M3 4Q17 -2 16 8Q15 14 8 14Q18 14 17 22Q15 32 2 26',
  4: 'M14 29V2L2 20H19',
  6: 'M16 3Q3 6 3 20Q4 29 11 29Q18 28 17 21Q15 14 8 15Q4 16 3 21',
  7: 'M2 3H18Q9 14 8 29',
  9: 'M4 28Q17 25 17 10Q16 1 9 1Q2 2 3 9Q5 16 12 15Q16 14 17 9',
  A: 'M1 29L10 2L19 29M5 19H15',
  C: 'M18 7Q10 -3 4 8Q0 18 5 25Q11 33 18 24',
  E: 'M17 2H3V29H18M3 15H14',
  F: 'M18 2H3V29M3 15H14',
  H: 'M3 2V29M17 2V29M3 15H17',
  K: 'M3 2V29M17 2L3 17M8 13L18 29',
  M: 'M2 29V2L10 18L18 2V29',
  N: 'M3 29V2L17 29V2',
  P: 'M3 29V2H10Q18 3 17 9Q16 16 3 16',
  R: 'M3 29V2H10Q18 3 17 9Q16 15 3 15M10 15L18 29',
  T: 'M1 2H19M10 2V29',
  X: 'M2 2L18 29M18 2L2 29',
  Y: 'M2 2L10 15L18 2M10 15V29',
}
const inks = ['#b3325a', '#3d4f8f', '#2f7a5c', '#8a5f2b']

const pick = <Item>(items: readonly Item[]) => items[randomInt(items.length)] as Item

function draw(text: string): string {
  const strokes = [...text].map((character, index) => {
    // Characters stand 27 apart: the fourth starts between 91 and 95 and, being 20 wide, ends
    // within the 120 of the picture before it is tilted. The tilt is at most 15 degrees either
    // way, about the middle of the glyph's field.
    const place = `translate(${10 + index * 27 + randomInt(5)} ${6 + randomInt(7)}) rotate(${randomInt(31) - 15} 10 15)`
    // The strokes go in exactly as the table has them, since `readPicture` recognises a character
    // by comparing this text.
    return `<path d="${glyphs[character]}" transform="${place}" stroke="${pick(inks)}" stroke-width="2.6"/>`
  })
  // Three faint curves across the whole picture. They match no glyph, so `readPicture` drops them.
  const noise = Array.from(
    { length: 3 },
    () => `<path d="M0 ${randomInt(44)}Q60 ${randomInt(44)} 120 ${randomInt(44)}" stroke="${pick(inks)}" stroke-opacity=".4"/>`,
  )
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 44" width="120" height="44" fill="none" stroke-linecap="round" stroke-linejoin="round"><rect width="120" height="44" fill="#f4f4f6"/>${strokes.join('')}${noise.join('')}</svg>`
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`
}

interface Captcha {
  mobile: string
  text: string
  drawnAt: number
}

const validFor = 5 * minute
const captchas = perWorld(() => new Map<string, Captcha>())

export function drawCaptcha(world: World, mobile: string): { key: string; picture: string } {
  const memory = captchas(world)
  // Pictures that nobody answered are cleared away here, whenever a new one is drawn.
  for (const [key, { drawnAt }] of memory) if (world.now() - drawnAt > validFor) memory.delete(key)

  const key = randomUUID()
  const text = Array.from({ length: 4 }, () => pick(Object.keys(glyphs))).join('')
  memory.set(key, { mobile, text, drawnAt: world.now() })
  return { key, picture: draw(text) }
}

/** The number that a picture was drawn for, when it was read right. One picture allows one try. */
export function readCaptcha(world: World, key: string, typed: string): string | undefined {
  const captcha = captchas(world).get(key)
  // Deleted before the answer is judged, so a wrong try spends the picture as well.
  captchas(world).delete(key)
  if (!captcha || world.now() - captcha.drawnAt > validFor) return undefined
  // The glyphs are all digits and capitals, so small letters are raised first: "k7xa" passes for
  // "K7XA".
  return captcha.text === typed.toUpperCase() ? captcha.mobile : undefined
}
