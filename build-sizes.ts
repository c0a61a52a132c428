import { gzipSync } from 'node:zlib'
import type { Plugin, Rollup } from 'vite'

const kilobytes = (bytes: number) => `${(bytes / 1024).toFixed(1)} KB`

/** Tells after a build what people have to load: for the home tab, and for the heaviest of the further pages. */
export function buildSizes({ home, homeLimit, pageLimit }: { home: string; homeLimit: number; pageLimit: number }): Plugin {
  return {
    name: 'build-sizes',
    apply: 'build',
    writeBundle(_, bundle) {
      const weigh = (name: string) => {
        const file = bundle[name]
        return file ? gzipSync(file.type === 'chunk' ? file.code : file.source).length : 0
      }
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')

      /** The files that a chunk brings along. */
      const loadedWith = (chunk: Rollup.OutputChunk, files = new Set<string>()) => {
        if (files.has(chunk.fileName)) return files
        files.add(chunk.fileName)
        for (const css of chunk.viteMetadata?.importedCss ?? []) files.add(css)
        for (const name of chunk.imports) {
          const imported = bundle[name]
          if (imported?.type === 'chunk') loadedWith(imported, files)
        }
        return files
      }
      const total = (files: Iterable<string>) => [...files].reduce((sum, name) => sum + weigh(name), 0)

      const first = new Set<string>()
      for (const chunk of chunks) {
        if (chunk.isEntry || chunk.facadeModuleId?.endsWith(home)) loadedWith(chunk, first)
      }
      console.log(`\nThe home tab loads ${kilobytes(total(first))} compressed (goal: ${homeLimit} KB).`)

      const pages = chunks
        .filter((chunk) => chunk.isDynamicEntry && chunk.facadeModuleId?.endsWith('Page.vue') && !first.has(chunk.fileName))
        .map((chunk) => ({ name: chunk.name, size: total([...loadedWith(chunk)].filter((name) => !first.has(name))) }))
        .sort((a, b) => b.size - a.size)
      const heavy = pages.filter((page) => page.size > pageLimit * 1024)
      console.log(`${pages.length} further pages, ${heavy.length} of them above ${pageLimit} KB. The heaviest:`)
      for (const { name, size } of pages.slice(0, 5)) console.log(`  ${name} ${kilobytes(size)}`)
    },
  }
}
