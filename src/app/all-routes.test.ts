import { readdirSync, readFileSync } from 'node:fs'
import ts from 'typescript'
import { expect, it } from 'vitest'
import { routes } from './all-routes'

const paths = routes.map(({ path }): string => path)

const sources = ['src', 'server'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(vue|ts|json)$/.test(file) && !/(\.test|routes)\.ts$/.test(file))
    .map((file) => `${folder}/${file}`),
)

/** What pages are opened with, as `src/pages.ts` names it. */
function namesOfPages() {
  const program = ts.createProgram(['src/pages.ts'], { noResolve: true, noLib: true, types: [] })
  const checker = program.getTypeChecker()
  const names = new Map<string, { all: string[]; needed: string[] }>()
  const read = (node: ts.Node): void => {
    if (!ts.isInterfaceDeclaration(node) || node.name.text !== 'Pages') return ts.forEachChild(node, read)
    for (const page of checker.getTypeAtLocation(node).getProperties()) {
      const values = checker.getTypeOfSymbol(page).getProperties()
      const needed = values.filter(({ flags }) => !(flags & ts.SymbolFlags.Optional))
      names.set(page.name, { all: values.map(({ name }) => name), needed: needed.map(({ name }) => name) })
    }
  }
  read(program.getSourceFile('src/pages.ts')!)
  return names
}
const namesOf = namesOfPages()

/** "/pagesB/set/address", or its beginning where the rest is only known when it runs; and its query. "…" stands for what is filled in. */
const link = /\/?(pages[ABC]?\/(?!static\/)[\w/-]+)(…)?(?:\?([^'"`\s]*))?/g

function faultOf(path: string, goesOn?: string, query?: string): string | undefined {
  const isOpen = goesOn || path.endsWith('/')
  if (!(isOpen ? paths.some((known) => known.startsWith(`/${path}`)) : paths.includes(`/${path}`))) return 'no such page'
  if (isOpen || query === undefined) return undefined
  const { all = [], needed = [] } = namesOf.get(`/${path}`) ?? {}
  const given = query.split('&').flatMap((value) => /^\w+/.exec(value) ?? [])
  const wrong = [...given.filter((name) => !all.includes(name)), ...needed.filter((name) => !given.includes(name))]
  return wrong.length ? `unknown or missing: ${wrong.join()}` : undefined
}

function faultsIn(file: string): string[] {
  const text = readFileSync(file, 'utf8').replace(/\$\{[^{}]*\}/g, '…')
  return [...text.matchAll(link)].flatMap(([found, path = '', goesOn, query]) => {
    const fault = faultOf(path, goesOn, query)
    return fault ? `${file}: ${found}: ${fault}` : []
  })
}

it('links that are written as text lead to pages, with the names that these know', () => {
  expect(sources.flatMap(faultsIn)).toEqual([])
})
