/** "8632", "1.6万" */
export function countText(count: number | null | undefined): string {
  if (!count) return '0'
  return count < 10_000 ? String(count) : `${(count / 10_000).toFixed(1)}万`
}
