import { readFileSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { iconPicture } from './icon-pictures'
import { escaped, fonts } from './poster-drawing'
import { dressedAs, logoVariant, portraitVariant } from './variants'

const folder = join(import.meta.dirname, '../pictures')

const numbered = (name: string, select = /^\d/) =>
  readdirSync(join(folder, name))
    .filter((file) => select.test(file))
    .sort()
    .map((file) => join(folder, name, file))

/** A video moves over the post picture of the same number, which is also its cover. */
const videos = readdirSync(join(folder, '../videos')).sort()

/** The first part of a path says what it shows; its number says which one. */
const kinds: Record<string, string[]> = {
  avatar: numbered('people'),
  doctor: numbered('people', /^doctor/),
  clinic: numbered('logos'),
  place: numbered('places'),
  treatment: numbered('treatments'),
  post: numbered('posts'),
  video: videos.map((video) => join(folder, 'posts', video.replace('mp4', 'svg'))),
  banner: numbered('banners'),
  licence: numbered('licences'),
}

/** Pictures that say something, such as advertisements, are drawn for one path alone and stand under it. */
const artFolder = join(folder, 'art')
const art = new Map(
  readdirSync(artFolder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.svg'))
    .map((file) => [file.replaceAll('\\', '/').slice(0, -'.svg'.length), join(artFolder, file)]),
)

/**
 * An SVG picture for any path below the image base, always the same one for a path:
 * "treatment/12.jpg" is treatment 12, "icon/eye.png" the icon `eye`, and "banner/4/标题/说明.jpg" banner 4 with these words;
 * "avatar/7-2.jpg" is person 7 as somebody else;
 * the app's own artwork is drawn from the words in its name.
 */
export function pictureFor(path: string): string {
  const artwork = art.get(path.replace(/\.\w+$/, ''))
  if (artwork) return readFileSync(artwork, 'utf8')

  const [kind = '', ...rest] = path.split('/')
  const name = rest.at(-1) ?? kind
  const pictures = Object.hasOwn(kinds, kind) ? kinds[kind] : undefined
  if (kind === 'banner' && rest.length === 3) return wordedBanner(Number(rest[0]), rest[1] ?? '', name.replace(/\.\w+$/, ''))
  if (pictures) {
    const own = kind === 'doctor' ? doctorDrawing(numberIn(name)) : drawing(pictures, numberIn(name))
    const variant = Number(/^\d+-(\d+)\./.exec(name)?.[1] ?? 1)
    return variants[kind]?.(own, variant) ?? own
  }

  if (/^static\/hospital\/(hospital_|default-gallery)/.test(path)) return drawing(kinds.place ?? [], numberIn(name) % 4)

  const icon = iconPicture(path)
  if (icon) return icon
  if (/bg|background|banner|[-_]ad\b/i.test(name)) return drawing(kinds.banner ?? [], numberIn(name))
  return drawing((/guide|cover/.test(name) ? kinds.post : kinds.treatment) ?? [], numberIn(name))
}

const variants: Record<string, (drawing: string, variant: number) => string> = { avatar: portraitVariant, doctor: portraitVariant, clinic: logoVariant }

/** People who can wear a doctor's coat as well. */
const inCoats = [3, 9, 14, 18, 21, 25, 28, 30, 32, 1, 2, 4, 15, 19, 20, 22, 26]

/** "doctor/13.jpg" and further are the first of these people, and the others. */
function doctorDrawing(number: number): string {
  const person = inCoats[number - 13]
  return person ? dressedAs(drawing(kinds.avatar ?? [], person), drawing(kinds.doctor ?? [], (number % 4) + 1)) : drawing(kinds.doctor ?? [], number)
}

/** By banner: a dark tone of its own colours, or white on the dark one. */
const inks = ['7c1f35', '7a3d1c', '6d2560', '1d4d66', '3d5230', '1c5a54', '7c1f35', '6b4410', 'fff', '1d4d66', '4b3a7c', '7c1f35']

/** The left half of every banner is free for words. */
function wordedBanner(number: number, title: string, note: string): string {
  const words = `<g font-family="${fonts}" fill="#${inks[number - 1] ?? inks[0]}"><text x="28" y="86" font-size="34" font-weight="600">${escaped(title)}</text><text x="28" y="120" font-size="21">${escaped(note)}</text></g>`
  return drawing(kinds.banner ?? [], number).replace(/<\/svg>\s*$/, `${words}</svg>`)
}

export const videoFor = (path: string) => readFileSync(join(folder, '../videos', pick(videos, numberIn(path))))

const drawing = (pictures: string[], number: number) => readFileSync(pick(pictures, number), 'utf8')

const pick = (files: string[], number: number) => files[(number + files.length - 1) % files.length] ?? ''

/** The number in a name, or one made from its letters. */
function numberIn(name: string): number {
  const digits = /\d+/.exec(name)?.[0]
  if (digits) return Number(digits.slice(-9))
  return Array.from(name).reduce((sum, letter) => (sum * 31 + (letter.codePointAt(0) ?? 0)) % 1_000_003, 7)
}
