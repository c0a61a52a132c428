import { gzipSync } from 'node:zlib'
import type { Plugin, Rollup } from 'vite'
import { firstPages, homePage, isField } from './fields.ts'
import { filesWith } from './files.ts'

/** In kilobytes, after compression: what somebody waits for whose phone doesn't hold the app yet. */
interface Limits {
  /** The home tab: the page itself, with the first styles in it, and code. */
  home: number
  /** What it takes to open one of the pages that newcomers open next. */
  firstPage: number
  /** What it takes to open any other page. */
  field: number
  /** All that the phone fetches soon after, and again after most releases. */
  whole: number
}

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
      const weigh = (name: string, limit: number, files: string[]) => ({ name, limit, files, size: files.reduce((sum, file) => sum + sizeOf(file), 0) })
      const print = ({ name, size }: { name: string; size: number }) => `${name} ${size.toFixed(1)} KB`

      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
      const loaded = new Set<string>()
      const newFiles = (...added: Rollup.OutputChunk[]) => [...new Set(added.flatMap((chunk) => filesWith(bundle, chunk)))].filter((file) => !loaded.has(file))
      const heaviest = (limit: number, select: (chunk: Rollup.OutputChunk) => boolean) =>
        chunks
          .filter(select)
          .map((chunk) => weigh(chunk.name, limit, newFiles(chunk)))
          .sort((a, b) => b.size - a.size)
          .slice(0, 3)

      const home = weigh('The home tab', limits.home, [
        'index.html',
        ...newFiles(...chunks.filter(({ isEntry, facadeModuleId }) => isEntry || facadeModuleId === homePage)),
      ])
      for (const file of home.files) loaded.add(file)
      const pages = heaviest(limits.firstPage, ({ facadeModuleId }) => firstPages.includes(facadeModuleId ?? ''))
      const fields = heaviest(limits.field, isField)
      const whole = weigh('all of it', limits.whole, Object.keys(bundle))

      console.log(
        `\nCompressed: ${[home, whole].map(print).join(', ')}. Going on from home takes at most ${pages.map(print).join(', ')}, further ${fields.map(print).join(', ')}`,
      )

      const tooHeavy = [home, ...pages, ...fields, whole].filter(({ size, limit }) => size > limit)
      if (!tooHeavy.length) return
      const list = tooHeavy.map((part) => {
        const files = part.files.map((name) => ({ name, size: sizeOf(name) })).sort((a, b) => b.size - a.size)
        return `${print(part)}, allowed are ${part.limit}: ${files.slice(0, 8).map(print).join(', ')} …`
      })
      this.error(`Too much to load. What nobody sees at first (sheets, what stands far below) can load later, by late().\n${list.join('\n')}`)
    },
  }
}
