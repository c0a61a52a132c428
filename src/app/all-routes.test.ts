import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { routes } from './all-routes'

const paths = routes.map(({ path }): string => path)

const sources = ['src', 'server'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(vue|ts|json)$/.test(file) && !/(\.test|routes)\.ts$/.test(file))
    .map((file) => `${folder}/${file}`),
)

/** "/pagesB/set/address", or its beginning where the rest is only known when it runs. */
const whole = /\/?(pages[ABC]?\/(?!static\/)[\w/-]+)(\$\{)?/g
const isThere = (path = '', goesOn?: string) =>
  goesOn || path.endsWith('/') ? paths.some((known) => known.startsWith(`/${path}`)) : paths.includes(`/${path}`)

function missingIn(file: string): string[] {
  const text = readFileSync(file, 'utf8')
  const missing = [...text.matchAll(whole)].filter(([, path, goesOn]) => !isThere(path, goesOn))
  return missing.map(([found]) => `${file}: ${found}`)
}

it('every page exists that the app or its server opens', () => {
  expect(sources.flatMap(missingIn)).toEqual([])
})
