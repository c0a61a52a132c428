import DOMPurify from 'dompurify'
import { pictureAddress } from '@/shared/pictures/picture'

const tags =
  'a abbr b big blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins li mark ol p pre q s section small span strong sub sup table tbody td tfoot th thead tr u ul video'
const attributes = 'alt align colspan controls height href poster rowspan src style title width'
/** What a text may look like. Places and sizes stay the page's own. */
const styles = ['color', 'background-color', 'font-style', 'font-weight', 'text-align', 'text-decoration']

const cleaner = DOMPurify(window)

cleaner.addHook('afterSanitizeAttributes', (element) => {
  for (const name of ['src', 'poster']) {
    const address = element.getAttribute(name)
    if (address === null) continue
    // Pictures inside the text itself would get round the rule for addresses
    if (/^\s*data:/i.test(address)) element.removeAttribute(name)
    else element.setAttribute(name, pictureAddress(address))
  }

  const style = element.getAttribute('style')
  if (style !== null) {
    const kept = style.split(';').filter((rule) => styles.includes(rule.split(':')[0]!.trim().toLowerCase()) && !/[(\\]/.test(rule.replace(/rgba?\(/i, '')))
    if (kept.length) element.setAttribute('style', kept.join(';'))
    else element.removeAttribute('style')
  }

  if (element.localName === 'img') {
    element.setAttribute('loading', 'lazy')
    element.setAttribute('decoding', 'async')
  }
})

/** HTML from the server with nothing in it but text, tables, pictures, videos and links. */
export const cleanHtml = (html: string): string =>
  cleaner.sanitize(html, {
    ALLOWED_TAGS: tags.split(' '),
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    // Web addresses, and paths without a scheme
    ALLOWED_URI_REGEXP: /^(?:https?:|(?![a-z][a-z\d+.-]*:))/i,
  })
