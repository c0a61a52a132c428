export const most = 3

/** The names after a tap on a tile: only those of tiles stay, in the order of the tiles. A fourth one is not taken. */
export function tapTile(tiles: readonly string[], chosen: readonly string[], name: string): { names: string[]; isFull: boolean } {
  const names = tiles.filter((tile) => chosen.includes(tile))
  const isFull = !names.includes(name) && names.length >= most
  return { names: isFull ? names : tiles.filter((tile) => names.includes(tile) !== (tile === name)), isFull }
}

/** The names after a tap in the catalogue: the oldest one makes room for a fourth. */
export const pickProject = (chosen: readonly string[], name: string): string[] => (chosen.includes(name) ? [...chosen] : [...chosen, name].slice(-most))
