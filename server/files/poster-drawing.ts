/*
 * Builds QR codes and whole posters as SVG text. A poster's texts are broken into lines by
 * estimated widths, since no font can be measured here, and the position of the price follows from
 * the number of name lines. The photo is embedded as base64 and the code as a path, so the result
 * stands alone. Text from a poster has to pass through `escaped` before it enters the markup.
 */
import qrcode from 'qrcode'
import type { Poster } from './posters'

/**
 * This ends up inside a double-quoted attribute, so the family names must stay without double
 * quotes.
 */
export const fonts = '-apple-system, PingFang SC, HarmonyOS Sans SC, MiSans, Noto Sans CJK SC, Noto Sans SC, sans-serif'

/**
 * One pass over the text, so the "&" of a new "&#60;" isn't escaped again. Apostrophes stay, so
 * the result fits element text and double-quoted attributes but not single-quoted ones.
 */
export const escaped = (text: string) => text.replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`)

/** Chinese characters are as wide as they are high, the others about half. */
const widthOf = (text: string) => Array.from(text).reduce((sum, letter) => sum + (letter > '\u2e80' ? 1 : 0.56), 0)

/** Breaks a text into lines of so many characters' width; what is left over ends in dots. */
export function linesOf(text: string, width: number, most: number): string[] {
  // Starting with one empty line means an empty text gives [''] and not an empty list.
  const lines = ['']
  // A word or a number stays whole
  for (const part of text.match(/[\w.%+-]+|./gsu) ?? []) {
    const line = lines.at(-1) ?? ''
    // An empty line takes its first part whatever the width, so a word that is too long sticks out
    // instead of leaving a blank line before it.
    if (!line || widthOf(line + part) <= width) lines[lines.length - 1] = line + part
    else if (lines.length < most) lines.push(part.trimStart())
    else {
      // No further line is allowed, so the last one is shortened and the rest of the text dropped.
      // At width 4, "五六七八…" measures 4.56 and loses a character; "五六七…" measures 3.56 and stays.
      let cut = line
      while (widthOf(`${cut}…`) > width) cut = cut.slice(0, -1)
      return [...lines.slice(0, -1), `${cut}…`]
    }
  }
  return lines
}

/** The dark squares of a code as one path, a unit wide each. */
function codeOf(text: string) {
  // The squares come row by row in one list: with a size of 25, index 30 is column 5 of row 1.
  const { size, data } = qrcode.create(text, { errorCorrectionLevel: 'M' }).modules
  let path = ''
  for (let index = 0; index < data.length; index++) if (data[index]) path += `M${index % size} ${Math.floor(index / size)}h1v1h-1z`
  return { size, path }
}

/** A code alone, for pictures that the app puts together itself. */
export function drawCode(text: string): string {
  // The view starts at -2 and is four units wider than the code, which leaves two white units on
  // each side for scanners to find its edge.
  const { size, path } = codeOf(text)
  return `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="-2 -2 ${size + 4} ${size + 4}" shape-rendering="crispEdges"><path fill="#fff" d="M-2-2h${size + 4}v${size + 4}h-${size + 4}z"/><path d="${path}"/></svg>`
}

/**
 * Side of the code in poster units. It is placed at 335 - 104 = 231, so that its right edge meets
 * the end of the dashed line.
 */
const codeSize = 104

/** An SVG that needs nothing else: pictures that are shown or saved may not load further files. */
export function drawPoster(
  { headline, note, name, price, old_price, call, link }: Poster,
  picture: { bytes: Uint8Array; type: string },
  origin: string,
): string {
  const names = linesOf(name, 16, 2)
  // Baseline of the last name line: 378 for one line, 404 for two. Price and dashed line hang from
  // it, and at 404 the line lies at 464, still above the code at 484.
  const below = 378 + (names.length - 1) * 26
  const code = codeOf(origin + link)
  // "980.00" is shown as 980 without cents, while "99.50" is split so that ".50" can be set
  // smaller.
  const [whole = '', cents] = price.replace(/\.00$/, '').split('.')
  // Estimates where the price ends so that the old price can follow: 980 gives 10.8 + 54.72 =
  // 65.52, which puts the old price at x = 117.52.
  const priceWidth = 18 * 0.6 + whole.length * 32 * 0.57 + (cents ? (cents.length + 1) * 18 * 0.57 : 0)
  // The content goes in as markup because the price passes tspans, so callers escape their own
  // words.
  const text = (x: number, y: number, size: number, color: string, content: string, more = '') =>
    `<text x="${x}" y="${y}" font-size="${size}" fill="${color}" ${more}>${content}</text>`
  const bold = 'font-weight="600"'

  // The photo is a square from y 57 to 384, but the clip shows only 96 to 344, cutting about 40
  // units off its top and bottom.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1264" viewBox="0 0 375 632" font-family="${fonts}">
<defs>
<linearGradient id="ground" x2=".4" y2="1"><stop stop-color="#ffe9e2"/><stop offset=".5" stop-color="#ffc8cf"/><stop offset="1" stop-color="#ffb0c0"/></linearGradient>
<radialGradient id="light"><stop stop-color="#fff" stop-opacity=".9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
<radialGradient id="pink" cx=".34" cy=".28" r=".8"><stop stop-color="#fff"/><stop offset=".45" stop-color="#ffd5dc"/><stop offset="1" stop-color="#f09db0"/></radialGradient>
<radialGradient id="gold" cx=".34" cy=".28" r=".8"><stop stop-color="#fff"/><stop offset=".45" stop-color="#ffe3bd"/><stop offset="1" stop-color="#f0b47a"/></radialGradient>
<clipPath id="frame"><path d="M24 112a16 16 0 0 1 16-16h295a16 16 0 0 1 16 16v232H24z"/></clipPath>
</defs>
<path d="M0 0h375v632H0z" fill="url(#ground)"/><circle cx="188" cy="90" r="220" fill="url(#light)"/>
<circle cx="336" cy="44" r="13" fill="url(#pink)"/><circle cx="38" cy="70" r="7" fill="url(#gold)"/><circle cx="300" cy="24" r="5" fill="url(#gold)"/>
${text(187.5, 50, 28, '#7c1f35', escaped(headline), `${bold} text-anchor="middle"`)}
${text(187.5, 76, 14, '#8f3d50', escaped(linesOf(note, 22, 1)[0] ?? ''), 'text-anchor="middle"')}
<rect x="24" y="96" width="327" height="512" rx="16" fill="#fff"/>
<image x="24" y="57" width="327" height="327" clip-path="url(#frame)" preserveAspectRatio="xMidYMid slice" href="data:${picture.type};base64,${Buffer.from(picture.bytes).toString('base64')}"/>
${names.map((line, index) => text(40, 378 + index * 26, 18, '#222327', escaped(line), bold)).join('')}
${text(40, below + 40, 32, '#d6224b', `<tspan font-size="18">¥</tspan>${escaped(whole)}${cents ? `<tspan font-size="18">.${escaped(cents)}</tspan>` : ''}`, bold)}
${old_price ? text(52 + priceWidth, below + 40, 14, '#686a73', `¥${escaped(old_price.replace(/\.00$/, ''))}`, 'text-decoration="line-through"') : ''}
<path d="M40 ${below + 60}h295" stroke="#ededf0" stroke-dasharray="4 4"/>
${text(40, 530, 16, '#222327', '长按识别二维码', bold)}
${text(40, 554, 14, '#686a73', escaped(call))}
<path transform="translate(${335 - codeSize} 484) scale(${codeSize / code.size})" fill="#222327" shape-rendering="crispEdges" d="${code.path}"/>
</svg>`
}
