/*
 * Turns the path of an icon or of the app's own artwork into an SVG, or answers undefined so that
 * the caller can choose another drawing. A path is tried as a picture of emptiness, as a medal, as
 * an exact icon name and last by the words it contains. The icon folders are listed and the frame
 * is read once at load, while an icon's strokes are read again for each picture. Icon names in the
 * tables must be keys of `files`, or reading the strokes throws.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** The app's own icons, and a few that only the server needs. */
const files = new Map(
  ['../../src/shared/icons', '../pictures/icons']
    .map((folder) => join(import.meta.dirname, folder))
    .flatMap((folder) => readdirSync(folder).map((file) => [file.replace(/\.svg$/, ''), join(folder, file)])),
)

/** Words in the names of the app's own artwork, and the icon that shows the same. The first that fits is taken. */
const icons: [words: RegExp, icon: string][] = [
  [/default_avatar|missing-face/, 'flower'],
  [/doctor-headself/, 'stethoscope'],
  [/wiki-headself/, 'hospital'],
  [/guanzhu|add_focus/, 'star'],
  [/search/, 'search'],
  [/record/, 'records'],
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

/**
 * Stands in for artwork under "static/" whose name fits none of the words.
 */
const otherIcon = 'flower'

/** Pictures of what is empty; some of them stand for many things. */
const nothing: [path: RegExp, icon: string][] = [
  [/no-order/, 'orders'],
  [/no-focus/, 'people'],
  [/no-dairy/, 'diary'],
  [/no-footmark/, 'plane'],
  [/no-like/, 'heart'],
  [/no-gather/, 'star'],
  [/no-search/, 'search'],
  [/norecord/, 'records'],
  [/icon-rely/, 'comment'],
  [/empty-coupon/, 'coupon'],
  [/address-zwshdz/, 'pin'],
  [/no-find|nolist/, 'box'],
]

/** Undefined when a path names no icon. */
export function iconPicture(path: string): string | undefined {
  // The word tables are written in lower case, so they are tested against this copy; the exact
  // patterns further down use the path as it came.
  const name = path.toLowerCase()
  // This has to come before the general words: "no-search" also contains "search" and would
  // otherwise become a plain search icon.
  const missing = nothing.find(([words]) => words.test(name))?.[1]
  if (missing) return emptyPicture(missing)

  // Takes a single digit, so "index-gold-3" gives a medal with 3 on it. A grade of "0" still
  // counts, being a string that is not empty.
  const grade = /index-gold-(\d)/.exec(path)?.[1]
  if (grade) return gradeMedal(grade)

  // "icon/eye.png" asks for `eye` itself. An unknown name gives undefined and not the flower, so a
  // wrong name isn't hidden behind a default icon.
  const named = /^icon\/([a-z-]+)\.\w+$/.exec(path)?.[1]
  if (named) return files.has(named) ? onGround(named, path) : undefined
  // Backgrounds, banners and guides need a large drawing, so they are left to the caller.
  if (!path.startsWith('static/') || /bg|background|banner|guide/.test(name)) return undefined
  // The order of the table decides: "static/qq-share.png" fits both "qq" and "share", and gets
  // `bubble-smile` because "qq" stands first.
  return onGround(icons.find(([words]) => words.test(name))?.[1] ?? otherIcon, path)
}

/** Share targets and people have grounds of their own, everything else stands on a small soft disc. */
function onGround(icon: string, path: string): string {
  // Moved by 12 at scale 1, a drawing 24 units wide sits in the middle of the 48; the last case
  // moves by 6 and scales by 1.5, which centres it at 36 units.
  if (shareTarget.test(path)) return svg(`<circle cx="24" cy="24" r="24" fill="#f4f4f6"/>${drawn(icon, '#222327', 12, 1)}`)
  if (/avatar|headself|portrait|missing-face/.test(path)) return svg(`<path fill="#fff1f4" d="M0 0h48v48H0z"/>${drawn(icon, '#fa436a', 12, 1)}`)
  return svg(`<circle cx="29" cy="29" r="13" fill="#ffdbe3"/>${drawn(icon, '#222327', 6, 1.5)}`)
}

/**
 * The grade goes into the markup unescaped, which works because the pattern that finds it lets
 * through one digit only.
 */
const gradeMedal = (grade: string) =>
  svg(
    `<path fill="#e85d5d" d="M14 4h20l-5 14H19z"/><circle cx="24" cy="29" r="16" fill="#f3c969" stroke="#d9a441" stroke-width="2"/>` +
      `<text x="24" y="36" fill="#7a4d00" font-family="sans-serif" font-size="20" font-weight="700" text-anchor="middle">${grade}</text>`,
  )

/** The app brings one picture of this family itself: what shows when nothing can be fetched. */
const frame = readFileSync(join(import.meta.dirname, '../../src/shared/loading/no-web.svg'), 'utf8')
/**
 * Swaps what lies between the first group's opening tag and the last closing tag. The match is
 * greedy and runs across lines, so nested groups are replaced too, while the frame's outer group
 * and its attributes remain.
 */
const emptyPicture = (icon: string) => frame.replace(/(<g [^>]*>).*(?=<\/g>)/s, `$1${strokesOf(icon)}`)

const shareTarget = /pyq|weixin|partner\/wx|qq|weibo|sina|share-link|share-image|save_photo/

/**
 * Takes off the outer svg tag so that the shapes can be nested in another drawing. Its attributes
 * are lost with it, so the group around the shapes must supply stroke and fill.
 */
const strokesOf = (icon: string) => readFileSync(files.get(icon) ?? '', 'utf8').replace(/^<svg[^>]*>|<\/svg>\s*$/g, '')

/**
 * Sets `color` as well as `stroke`, so shapes that refer to currentColor follow along. The scale
 * applies to the stroke too: 1.5 at scale 1.5 becomes 2.25 units.
 */
const drawn = (icon: string, color: string, at: number, scale: number) =>
  `<g transform="translate(${at} ${at}) scale(${scale})" fill="none" color="${color}" stroke="${color}" ` +
  `stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${strokesOf(icon)}</g>`

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="192" height="192" viewBox="0 0 48 48">${content}</svg>`
