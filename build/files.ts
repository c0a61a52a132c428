import type { Rollup } from 'vite'

/** A chunk's own file and those that it brings along, styles too. */
export function filesWith(bundle: Rollup.OutputBundle, chunk: Rollup.OutputChunk): string[] {
  const files = new Set<string>()
  const chunks = new Set([chunk])
  for (const { fileName, imports, viteMetadata } of chunks) {
    for (const file of [fileName, ...(viteMetadata?.importedCss ?? [])]) files.add(file)
    for (const name of imports) {
      const imported = bundle[name]
      if (imported?.type === 'chunk') chunks.add(imported)
    }
  }
  return [...files]
}
