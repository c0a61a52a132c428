import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { minify, transformWithOxc, type Plugin } from 'vite'

const source = join(import.meta.dirname, '../src/worker.ts')

/** Builds the service worker, and tells it which files this version consists of. */
export function serviceWorker(): Plugin {
  return {
    name: 'service-worker',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      async handler(_, bundle) {
        const page = bundle['index.html']
        // Tests build parts of the app, which no phone keeps
        if (page?.type !== 'asset') return
        const html = String(page.source)
        // It names the files of all pages, whose names change with what is in them
        const version = createHash('sha256').update(html).digest('hex').slice(0, 12)
        page.source = html.replace('<html', `<html data-version="${version}"`)

        const files = Object.keys(bundle).flatMap((file) => (/^assets\/.*(?<!\.map)$/.test(file) ? [`/${file}`] : []))
        const { code } = await transformWithOxc(readFileSync(source, 'utf8'), source)
        const constants = `const version = ${JSON.stringify(version)}, files = ${JSON.stringify(files)};\n`
        const worker = await minify('sw.js', constants + code.replace(/^export \{\s*\};?$/m, ''))
        this.emitFile({ type: 'asset', fileName: 'sw.js', source: worker.code })
      },
    },
  }
}
