import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { filesWith } from './files.ts'

const icons = join(import.meta.dirname, '../src/shared/icons')
/** Comments of the page and its scripts, and indents. */
const notes = /<!--[^]*?-->|^\s*\/\/.*$|^\s+/gm

/**
 * The first frame needs nothing but the page itself: the icons that index.html names are put in, and in the build
 * the app's first styles too.
 */
export function firstPaint(): Plugin[] {
  let styles = ''
  return [
    {
      name: 'first-paint-icons',
      transformIndexHtml: {
        order: 'pre',
        handler: (html) =>
          html.replace(/<svg data-icon="([\w-]+)"([^>]*)>/g, (_, name: string, attributes: string) => {
            const drawing = readFileSync(join(icons, `${name}.svg`), 'utf8')
            return `<svg class="icon" viewBox="0 0 24 24"${attributes}>${drawing.slice(drawing.indexOf('>') + 1, drawing.lastIndexOf('<'))}`
          }),
      },
    },
    {
      name: 'first-paint-styles',
      apply: 'build',
      generateBundle: {
        order: 'pre',
        // Pages that come later must not ask for them again: that would also put them behind the pages' own styles
        handler(_, bundle) {
          styles = ''
          const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
          const first = new Set(chunks.filter(({ isEntry }) => isEntry).flatMap((chunk) => filesWith(bundle, chunk)))
          for (const { fileName, viteMetadata } of chunks) {
            if (!first.has(fileName)) continue
            for (const file of viteMetadata?.importedCss ?? []) {
              const sheet = bundle[file]
              if (sheet?.type === 'asset') styles += sheet.source
              delete bundle[file]
            }
            viteMetadata?.importedCss.clear()
          }
        },
      },
      transformIndexHtml: {
        order: 'post',
        handler: (html) => ({ html: html.replace(notes, ''), tags: [{ tag: 'style', injectTo: 'head', children: styles }] }),
      },
    },
  ]
}
