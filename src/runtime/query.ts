export type Query = Record<string, string>

/** Parts an address like "/pages/goods/goods?id=3" into its path and its query. */
export function parseAddress(address: string): { path: string; query: Query } {
  const mark = address.indexOf('?')
  if (mark < 0) return { path: address, query: {} }
  const query: Query = {}
  for (const pair of address.slice(mark + 1).split('&')) {
    if (!pair) continue
    const equals = pair.indexOf('=')
    const name = equals < 0 ? pair : pair.slice(0, equals)
    query[decode(name)] = equals < 0 ? '' : decode(pair.slice(equals + 1))
  }
  return { path: address.slice(0, mark), query }
}

/** Servers also send texts that were never encoded: "100%" and "水光+光子" stay what they are. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
