import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { normalizePath, type HtmlTagDescriptor, type Plugin, type Rollup } from 'vite'
import { filesWith } from './files.ts'

const { dirname, join } = posix

/** With slashes on every system, as Vite names modules. */
const features = join(normalizePath(import.meta.dirname), '../src/features')
const homePage = join(features, 'discovery/home/HomePage.vue')
const pageImport = /import\('(\.\/[^']+)'\)/g

/** Every page that a route names. */
const pages = readdirSync(features).flatMap((feature) => {
  const routes = readFileSync(join(features, feature, 'routes.ts'), 'utf8')
  return Array.from(routes.matchAll(pageImport), ([, file = '']) => join(features, feature, file))
})

type ModuleInfo = Pick<Rollup.ModuleInfo, 'importedIds'>

let usedByHome: Set<string> | undefined
function isUsedByHome(id: string, infoOf: (id: string) => ModuleInfo | null): boolean {
  if (!usedByHome) {
    usedByHome = new Set([homePage])
    for (const user of usedByHome) for (const imported of infoOf(user)?.importedIds ?? []) usedByHome.add(imported)
  }
  return usedByHome.has(id)
}

const ownCode = /[\\/]src[\\/]/
const forMany = 'for-many-pages'

/** Into which files code goes that several pages share. What these groups leave goes into files that no page loads in vain. */
export const sharedFiles = [
  {
    debugName: 'home',
    name: (id: string, context: { getModuleInfo: (id: string) => ModuleInfo | null }) =>
      isUsedByHome(id, (id) => context.getModuleInfo(id)) ? 'home-and-others' : null,
    test: ownCode,
    minShareCount: 2,
  },
  { name: forMany, test: ownCode, minShareCount: Math.max(Math.ceil(pages.length / 16), 6) },
]

const pageTable = 'virtual:page-table'

/** What loads right behind the home tab, so that it is there before anybody opens another page. */
export const followsHome = ({ name, facadeModuleId }: Rollup.OutputChunk) => name === forMany || facadeModuleId === `\0${pageTable}`

/**
 * A page's route says where its code lies. For hundreds of pages that is a long table, which the home tab can do
 * without: it becomes a file of its own. The page announces home's files, so that they load side by side.
 */
export function homeFirst(): Plugin {
  return {
    name: 'home-first',
    apply: 'build',
    enforce: 'pre',
    resolveId: (id) => (id === pageTable ? `\0${pageTable}` : undefined),
    load: (id) => (id === `\0${pageTable}` ? `export const pages = [${pages.map((file) => `() => import(${JSON.stringify(file)})`).join()}]` : undefined),
    transform(code, id) {
      if (!id.startsWith(features) || !id.endsWith('/routes.ts')) return undefined
      return code.replaceAll(pageImport, (whole: string, file: string) => {
        const page = join(dirname(id), file)
        return page === homePage ? whole : `import('${pageTable}').then(({ pages }) => pages[${pages.indexOf(page)}]())`
      })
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
