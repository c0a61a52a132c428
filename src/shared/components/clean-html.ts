import DOMPurify from 'dompurify'
import { pictureAddress } from '@/shared/pictures/picture'
import { keepReadable } from './readable-colors'

const tags =
  'a abbr b big blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins li mark ol p pre q s section small span strong sub sup table tbody td tfoot th thead tr u ul video'
const attributes = 'alt align bgcolor color colspan controls height href poster rowspan src style title width'
/** What a text may look like. Places and sizes stay the page's own. */
const styles = ['color', 'background-color', 'font-style', 'font-weight', 'text-align', 'text-decoration']

/** Editors of long ago have colors beside the styles, and may leave out the "#". */
const oldColors = { color: 'color', bgcolor: 'background-color' }
const isBareNumber = /^[\da-f]{6}$/i

/** Takes the looks that a text may have; the browser's own reading of them leaves nothing else in it. */
function dress(element: HTMLElement) {
  const given = element.style
  const looks = new Map(styles.map((name) => [name, given.getPropertyValue(name)]))
  for (const [attribute, name] of Object.entries(oldColors)) {
    const color = element.getAttribute(attribute)
    element.removeAttribute(attribute)
    if (color && !looks.get(name)) looks.set(name, isBareNumber.test(color) ? `#${color}` : color)
  }
  element.removeAttribute('style')
  for (const [name, look] of looks) if (look && !/var|url|initial/i.test(look)) element.style.setProperty(name, look)
  keepReadable(element)
}

/** The bullets of word processors are letters in fonts that no phone has. */
const bulletFont = /^["']?(wingdings|webdings|symbol)/i
function drawBullet(element: HTMLElement) {
  if (!bulletFont.test(element.style.fontFamily)) return
  for (const part of element.childNodes) if (part instanceof Text && part.data.trim().length === 1) part.data = '•'
}

/** Widths meant for a desk: on a phone columns are as wide as their words need. */
const isFixed = /^\s*[\d.]+(px)?\s*$/

const cleaner = DOMPurify(window)

cleaner.addHook('afterSanitizeAttributes', (element) => {
  for (const name of ['src', 'poster']) {
    const address = element.getAttribute(name)
    if (address === null) continue
    // Pictures inside the text itself would get round the rule for addresses
    if (/^\s*data:/i.test(address)) element.removeAttribute(name)
    else element.setAttribute(name, pictureAddress(address))
  }

  if (element instanceof HTMLElement) {
    drawBullet(element)
    dress(element)
  }

  if (element.matches('table, col, colgroup, tr, td, th')) {
    element.removeAttribute('height')
    if (isFixed.test(element.getAttribute('width') ?? '')) element.removeAttribute('width')
  }

  if (element.localName === 'img') {
    // It lies on the writer's own computer, or nowhere
    if (!element.getAttribute('src')) return element.remove()
    element.setAttribute('loading', 'lazy')
    element.setAttribute('decoding', 'async')
  }
})

/** Word processors write gaps in blanks that hold words together: a phone's narrow lines would break in the middle of a word. */
const loosen = (html: string) => html.replace(/(?:(?:&nbsp;|&#160;|\u00a0)\s*)+/g, (blanks) => (/^(&[^;]+;|\u00a0)$/.test(blanks) ? ' ' : '\u2003'))

/** HTML from the server with nothing in it but text, tables, pictures, videos and links. */
export const cleanHtml = (html: string): string =>
  cleaner.sanitize(loosen(html), {
    ALLOWED_TAGS: tags.split(' '),
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    // Web addresses, phone numbers, and paths without a scheme
    ALLOWED_URI_REGEXP: /^(?:https?:|tel:|(?![a-z][a-z\d+.-]*:))/i,
  })
