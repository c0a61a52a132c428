import type { Plugin } from 'vite'

/** Newer than the oldest browsers that the README names, and the build finds no older words for it. They would drop the whole declaration. */
const tooNew = /\b(?:color-mix|light-dark|linear|round|mod)\(|\b(?:rgb|hsl|hwb|color|(?:ok)?l(?:ab|ch))\(from |[\d.]r?lh\b|@scope|@property/g

/** Fails when a style is lost on older phones. */
export const olderPhones = (): Plugin => ({
  name: 'older-phones',
  apply: 'build',
  generateBundle: {
    order: 'pre',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        const found = new Set(String(file.source).match(tooNew))
        if (found.size) this.error(`iOS 16 and Chromium 105 can't read ${[...found].join(', ')} in ${file.fileName}`)
      }
    },
  },
})
