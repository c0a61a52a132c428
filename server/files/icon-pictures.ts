import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const folder = join(import.meta.dirname, '../pictures/icons')

/** Words in the names of the app's own artwork, and the icon that shows the same. The first that fits is taken. */
const icons: [words: RegExp, icon: string][] = [
  [/default_avatar|missing-face/, 'flower'],
  [/doctor-headself/, 'stethoscope'],
  [/wiki-headself/, 'hospital'],
  [/no-web/, 'wifi-off'],
  [/no-order/, 'orders'],
  [/no-focus/, 'people'],
  [/no-dairy/, 'diary'],
  [/no-footmark/, 'feet'],
  [/no-like/, 'heart'],
  [/no-gather|guanzhu|add_focus/, 'star'],
  [/no-search|search/, 'search'],
  [/norecord|record/, 'records'],
  [/no-?find|nolist/, 'box'],
  [/pyq/, 'friends-circle'],
  [/weixin|partner\/wx/, 'bubbles'],
  [/qq/, 'bubble-smile'],
  [/weibo|sina/, 'megaphone'],
  [/share-link/, 'link'],
  [/share-image|photo|album|add_img|add-image/, 'album'],
  [/share|tolook/, 'share'],
  [/camera/, 'camera'],
  [/video|rideo/, 'video'],
  [/muted/, 'muted'],
  [/phone/, 'phone'],
  [/notice|inform/, 'bell'],
  [/message|zixun|kf_/, 'chat'],
  [/look|yan\.|pwd/, 'eye'],
  [/left_jt|right_icon|gengduo|into/, 'forward'],
  [/download/, 'download'],
  [/out_icon/, 'exit'],
  [/smile/, 'smile'],
  [/prize/, 'gift'],
  [/buy|order|invoice/, 'orders'],
  [/audit|reservation/, 'clock'],
  [/group|intent/, 'people'],
  [/map|resize/, 'locate'],
  [/\/top\./, 'top'],
  [/close|clear|qingchu|\bdel\b|fail/, 'close'],
  [/clock/, 'clock'],
  [/gps|position|dingwei|address/, 'pin'],
  [/edit|bianji/, 'pencil'],
  [/lock/, 'lock'],
  [/like/, 'heart'],
  [/star/, 'star-solid'],
  [/fire|hot/, 'flame'],
  [/gift/, 'gift'],
  [/coupon/, 'coupon'],
  [/dewbit|dhjl/, 'coin'],
  [/sign/, 'calendar'],
  [/doctor|ys_|yisheng|yszz/, 'stethoscope'],
  [/hospital/, 'hospital'],
  [/shop|market/, 'store'],
  [/face-more/, 'grid'],
  [/face|face-scan/, 'face-scan'],
  [/oral.answer/, 'headset'],
  [/answer|problem|wiki|science/, 'question'],
  [/qrcode/, 'qr-code'],
  [/warning/, 'warning'],
  [/success|confirm|selected|select|certified|renzhen|_rz|hasget|hasuse/, 'check'],
  [/avatar|portrait|head|partner_man|identity/, 'me'],
  [/craftsman|js_icon/, 'scissors'],
  [/data|count|chart/, 'chart'],
  [/add/, 'plus'],
  [/logo|brand/, 'flower'],
]

const otherIcon = 'flower'

/** Undefined when a path names no icon. */
export function iconFor(path: string): string | undefined {
  const named = /^icon\/([a-z-]+)\.\w+$/.exec(path)?.[1]
  if (named) return existsSync(join(folder, `${named}.svg`)) ? named : undefined
  if (!path.startsWith('static/') || /bg|background|banner|guide/i.test(path)) return undefined
  return icons.find(([words]) => words.test(path.toLowerCase()))?.[1] ?? otherIcon
}

/** Share targets and empty lists have grounds of their own, everything else stands on a small soft disc. */
export function iconPicture(icon: string, path: string): string {
  const strokes = readFileSync(join(folder, `${icon}.svg`), 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')
  if (shareTarget.test(path)) return svg(`<circle cx="24" cy="24" r="24" fill="#f4f4f6"/>${drawn(strokes, '#222327', 12, 1)}`)
  if (/no-?find|nolist|no-dairy/i.test(path)) {
    return svg(
      `<circle cx="24" cy="23" r="17" fill="#fff1f4"/><path d="M10 40h28" stroke="#ffdbe3" stroke-width="2" stroke-linecap="round"/>` +
        `<circle cx="41" cy="12" r="1.6" fill="#ffdbe3"/><circle cx="7" cy="17" r="1.1" fill="#ffdbe3"/>${drawn(strokes, '#fa436a', 13.5, 0.875)}`,
    )
  }
  if (/avatar|headself|portrait|missing-face/.test(path)) return svg(`<path fill="#fff1f4" d="M0 0h48v48H0z"/>${drawn(strokes, '#fa436a', 12, 1)}`)
  return svg(`<circle cx="29" cy="29" r="13" fill="#ffdbe3"/>${drawn(strokes, '#222327', 6, 1.5)}`)
}

const shareTarget = /pyq|weixin|partner\/wx|qq|weibo|sina|share-link|share-image|save_photo/

const drawn = (strokes: string, color: string, at: number, scale: number) =>
  `<g transform="translate(${at} ${at}) scale(${scale})" fill="none" color="${color}" stroke="${color}" ` +
  `stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${strokes}</g>`

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="192" height="192" viewBox="0 0 48 48">${content}</svg>`
