import { handOver } from '@/shared/hand-over/hand-over'
import { listIn } from '@/shared/hand-over/in-query'

/** From the page with all projects to the form. */
export const chosenProjects = handOver<string[]>()

export const most = 3

/** The names after a tap on a tile: only those of tiles stay, in the order of the tiles. A fourth one is not taken. */
export function tapTile(tiles: readonly string[], chosen: readonly string[], name: string): { names: string[]; isFull: boolean } {
  const names = tiles.filter((tile) => chosen.includes(tile))
  const isFull = !names.includes(name) && names.length >= most
  return { names: isFull ? names : tiles.filter((tile) => names.includes(tile) !== (tile === name)), isFull }
}

/** The names after a tap in the catalogue: the oldest one makes room for a fourth. */
export const pickProject = (chosen: readonly string[], name: string): string[] => (chosen.includes(name) ? [...chosen] : [...chosen, name].slice(-most))

/** What came with the page; nothing of what is no list of names. */
export const readNames = (text?: string): string[] =>
  listIn(text)
    .filter((name) => typeof name === 'string')
    .slice(-most)
