/** How many pictures there are of each kind of institution. */
const kinds: Record<number, { name: string; count: number }> = {
  1: { name: 'zs', count: 3 },
  2: { name: 'mzb', count: 3 },
  4: { name: 'yy', count: 4 },
}
const others = { name: 'mly', count: 3 }

/** Stands for a clinic that has none of its own. */
export function stockPicture(type: number | undefined, chance = Math.random()): string {
  const { name, count } = kinds[type ?? 0] ?? others
  return `static/hospital/hospital_${name}_${Math.floor(chance * count) + 1}.png`
}
