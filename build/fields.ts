import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { normalizePath, type HtmlTagDescriptor, type Plugin, type Rollup } from 'vite'
import { filesWith } from './files.ts'

const { dirname, join } = posix

/** With slashes on every system, as Vite names modules. */
const features = join(normalizePath(import.meta.dirname), '../src/features')
export const homePage = join(features, 'discovery/home/HomePage.vue')

/**
 * What newcomers open first: the tabs, and where the home tab and shared links lead. Each has a file of its own,
 * so that nobody waits for the rest of its field.
 */
export const firstPages = [
  'accounts/user/UserPage.vue',
  'community/content/article/ArticlePage.vue',
  'community/glowline/GlowlinePage.vue',
  'community/wiki/BeautyPlanPage.vue',
  'discovery/goods-list/GoodsListPage.vue',
  'discovery/search/SearchPage.vue',
  'hospitals/clinic/ClinicPage.vue',
  'messaging/centre/NoticePage.vue',
  'purchase/goods/GoodsPage.vue',
].map((page) => join(features, page))

const pageImport = /import\('(\.\/[^']+)'\)/g

/** The other pages that each field's routes name. */
const fields = new Map(
  readdirSync(features).map((field) => {
    const routes = readFileSync(join(features, field, 'routes.ts'), 'utf8')
    const pages = Array.from(routes.matchAll(pageImport), ([, file = '']) => join(features, field, file))
    return [field, pages.filter((page) => page !== homePage && !firstPages.includes(page))]
  }),
)

interface Context {
  getModuleInfo: (id: string) => Pick<Rollup.ModuleInfo, 'importedIds'> | null
}

const ownCode = /[\\/]src[\\/]/

/** What these pages need, as far as others need it too. */
function neededBy(pages: string[], name: string) {
  let needed: Set<string> | undefined
  return {
    debugName: name,
    name(id: string, context: Context) {
      if (!needed) {
        needed = new Set(pages)
        for (const user of needed) for (const imported of context.getModuleInfo(user)?.importedIds ?? []) needed.add(imported)
      }
      return needed.has(id) ? name : null
    },
    test: ownCode,
    minShareCount: 2,
  }
}

const forFirstPages = 'first-pages'
const icons = 'icons'

/** Into which files code goes that several fields share. */
export const sharedFiles = [
  { name: icons, test: /[\\/]shared[\\/]icons[\\/]/ },
  neededBy([homePage], 'home-and-others'),
  neededBy(firstPages, forFirstPages),
  { name: 'shared', test: ownCode, minShareCount: 2 },
]

/** What loads right behind the home tab, so that it is there before anybody opens another page. */
const followsHome = ({ name }: Rollup.OutputChunk) => name === forFirstPages || name === icons

const virtualField = 'virtual:field/'
export const isField = ({ facadeModuleId }: Rollup.OutputChunk) => !!facadeModuleId?.startsWith(`\0${virtualField}`)

/**
 * Puts all pages of a field into one file: the app then has so few that a phone keeps them all. The start page announces
 * home's files, so that they load side by side.
 */
export function fieldFiles(): Plugin {
  return {
    name: 'field-files',
    apply: 'build',
    enforce: 'pre',
    resolveId: (id) => (id.startsWith(virtualField) ? `\0${id}` : undefined),
    load(id) {
      if (!id.startsWith(`\0${virtualField}`)) return undefined
      const pages = fields.get(id.slice(virtualField.length + 1)) ?? []
      const imports = pages.map((page, place) => `import page${place} from ${JSON.stringify(page)}`)
      return `${imports.join('\n')}\nexport const pages = [${pages.map((_, place) => `page${place}`).join()}]`
    },
    transform(code, id) {
      if (!id.startsWith(features) || !id.endsWith('/routes.ts')) return undefined
      const folder = dirname(id)
      const field = folder.slice(features.length + 1)
      const routes = code.replaceAll(pageImport, (whole: string, file: string) => {
        const place = fields.get(field)?.indexOf(join(folder, file)) ?? -1
        return place < 0 ? whole : `pageOfField(${place})`
      })
      // Right after a reload iPhones answer before the pages are there: then the app asks again
      return `${routes}\nconst pageOfField = (place) => import('${virtualField}${field}').then(({ pages }) => ({ default: pages?.[place] }))`
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
        const filesOf = (select: (chunk: Rollup.OutputChunk) => boolean) => chunks.filter(select).flatMap((chunk) => filesWith(bundle, chunk))
        const home = filesOf(({ facadeModuleId }) => facadeModuleId === homePage).filter((file) => !html.includes(file))
        const followers = filesOf(followsHome).filter((file) => !html.includes(file) && !home.includes(file))
        return [...home.map((file) => announce(file)), ...followers.map((file) => announce(file, { fetchpriority: 'low' }))]
      },
    },
  }
}

const announce = (file: string, attributes = {}): HtmlTagDescriptor => ({
  tag: 'link',
  injectTo: 'head',
  attrs: { ...(file.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }), crossorigin: true, href: `/${file}`, ...attributes },
})
