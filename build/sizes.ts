import { gzipSync } from 'node:zlib'
import type { Plugin, Rollup } from 'vite'
import { filesWith } from './files.ts'
import { followsHome } from './home-first.ts'

/** In kilobytes, after compression. */
interface Limits {
  /** The home tab: the page itself, with the first styles in it, and code. */
  home: number
  /** What follows it at once, for all other pages. */
  followers: number
  /** What opening any other page adds to these. */
  page: number
}

const isPage = (chunk: Rollup.OutputChunk) => /Page\.vue$/.test(chunk.facadeModuleId ?? '')

/** Tells after a build what people have to load, and fails when it is too much. */
export function buildSizes(limits: Limits): Plugin {
  return {
    name: 'build-sizes',
    // Code that stays readable, for tests, is heavier
    apply: ({ build }, { command }) => command === 'build' && build?.minify !== false,
    writeBundle(_, bundle) {
      const sizes = new Map<string, number>()
      for (const file of Object.values(bundle)) sizes.set(file.fileName, gzipSync(file.type === 'chunk' ? file.code : file.source).length / 1024)
      const sizeOf = (file: string) => sizes.get(file) ?? 0

      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
      const loaded = new Set<string>()
      const parts: { name: string; limit: number; size: number; files: string[] }[] = []
      const weigh = (name: string, limit: number, chunks: Rollup.OutputChunk[], page: string[] = []) => {
        const files = [...new Set([...page, ...chunks.flatMap((chunk) => filesWith(bundle, chunk))])].filter((file) => !loaded.has(file))
        parts.push({ name, limit, files, size: files.reduce((sum, file) => sum + sizeOf(file), 0) })
        return files
      }
      const print = ({ name, size }: { name: string; size: number }) => `${name} ${size.toFixed(1)} KB`

      for (const file of weigh(
        'The home tab',
        limits.home,
        chunks.filter((chunk) => chunk.isEntry || chunk.facadeModuleId?.endsWith('/HomePage.vue')),
        ['index.html'],
      ))
        loaded.add(file)
      for (const file of weigh('What follows it for all pages', limits.followers, chunks.filter(followsHome))) loaded.add(file)
      const pages = chunks.filter((chunk) => isPage(chunk) && !loaded.has(chunk.fileName))
      for (const page of pages) weigh(page.name, limits.page, [page])

      const heaviest = parts.splice(2).sort((a, b) => b.size - a.size)
      console.log(`\nCompressed: ${parts.map(print).join(', ')}, each of ${pages.length} further pages at most ${heaviest.slice(0, 3).map(print).join(', ')}`)

      const tooHeavy = [...parts, ...heaviest].filter(({ size, limit }) => size > limit)
      if (!tooHeavy.length) return
      const list = tooHeavy.map((part) => {
        const files = part.files.map((name) => ({ name, size: sizeOf(name) })).sort((a, b) => b.size - a.size)
        return `${print(part)}, allowed are ${part.limit}: ${files.slice(0, 8).map(print).join(', ')} …`
      })
      this.error(`Too much to load. What nobody sees at first (sheets, what stands far below) can load later, by defineAsyncComponent.\n${list.join('\n')}`)
    },
  }
}
