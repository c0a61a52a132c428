import type { Evaluation } from '@/api/types/goods'

/** The list that the page before wrote into the query; empty for a link that brings none. */
export function handedOver(data = ''): Evaluation[] {
  try {
    const list: unknown = JSON.parse(data)
    return Array.isArray(list) ? list.filter((row): row is Evaluation => !!row?.id) : []
  } catch {
    return []
  }
}
