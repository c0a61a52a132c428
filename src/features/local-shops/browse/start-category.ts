import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import type { ShopCategory } from '@/api/types/shop'
import type { QueryOf } from '@/runtime/pages'

/** The one kind that is listed as a whole when `type` says so. */
const beauty = 136

/**
 * The category that a page begins with, and the id that its list asks for. A kind that is divided begins with its first part.
 * `parent_id` is the kind that `cates_id` belongs to.
 */
export function startCategory(
  categories: readonly ShopCategory[],
  { cates_id, parent_id, type }: QueryOf<'/pagesC/life/index-secondary'>,
): { category?: ShopCategory; cates?: Id } {
  const id = Number(cates_id)
  const is = (category: ShopCategory) => isSameId(category.id, cates_id)
  const parent = categories.findLast((category) => (parent_id ? isSameId(category.id, parent_id) : !categories.some(is) && category.children?.some(is)))
  const child = parent?.children?.find(is)
  if (child) return { category: child, cates: child.id }

  const kind = categories.findLast(is) ?? categories[0]
  const [first] = kind?.children ?? []
  if (!first || (type && id === beauty)) return { category: kind, cates: cates_id && id }
  return { category: first, cates: first.id }
}
