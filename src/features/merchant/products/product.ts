import type { Id } from '@/api/types/common'
import type { ProductAudit, ProductBlock, ProductDraft } from '@/api/types/merchant'
import type { Rule } from '@/shared/forms/use-faults'
import { toCents } from '@/shared/money/money'
import { fromEditor, toEditor } from './description'

export const newProduct = () => ({
  cate_id: '' as Id,
  cate_name: '',
  name: '',
  /** One picture at most. */
  cover: [] as string[],
  gallery: [] as string[],
  sale_price: '',
  market_price: '',
  content: [] as ProductBlock[],
})
export type ProductFields = ReturnType<typeof newProduct>

export const productRules: Rule<ProductFields>[] = [
  ['cate_id', '商品分类不能为空'],
  ['name', '商品名称不能为空', ({ name }) => !name.trim()],
  ['cover', '商品封面不能为空'],
  ['gallery', '商品相册不能为空'],
  ['sale_price', '商品现价不能为空'],
  ['market_price', '商品原价不能为空'],
  ['content', '图文详情不能为空'],
]

export const fieldsOf = ({ cate_id, cate_name = '', name, image_url, gallery, sale_price, market_price, content }: ProductDraft): ProductFields => ({
  cate_id,
  cate_name,
  name,
  cover: image_url ? [image_url] : [],
  gallery: [...(gallery ?? [])],
  sale_price: String(sale_price ?? ''),
  market_price: String(market_price ?? ''),
  content: fromEditor(toEditor(content ?? [])),
})

const sameBlock = (one: ProductBlock, other: ProductBlock | undefined) =>
  !!other && one.type === other.type && (one.type === 'text' ? one.content === (other as typeof one).content : one.image === (other as typeof one).image)

const holdsAll = (paths: string[], wanted: string[]) => wanted.every((path) => paths.includes(path))

/** Whether two forms say the same. Prices count as numbers, and the album in any order. */
export const isSameProduct = (one: ProductFields, other: ProductFields) =>
  one.name === other.name &&
  one.cate_id === other.cate_id &&
  one.cover[0] === other.cover[0] &&
  toCents(one.sale_price) === toCents(other.sale_price) &&
  toCents(one.market_price) === toCents(other.market_price) &&
  holdsAll(one.gallery, other.gallery) &&
  holdsAll(other.gallery, one.gallery) &&
  one.content.length === other.content.length &&
  one.content.every((block, index) => sameBlock(block, other.content[index]))

export const productFields = ({ cate_name, cover, name, ...written }: ProductFields) => ({ ...written, name: name.trim(), image_url: cover[0] ?? '' })

/** How a submission stands. */
export const review = { waiting: 0, passed: 1, withdrawn: 8, refused: 9 }

/** Whether a submission says the same as the form. */
export const isSubmitted = ({ goods_name, content }: ProductAudit, { name, sale_price }: ReturnType<typeof productFields>) =>
  goods_name === name && toCents(content.sale_price) === toCents(sale_price)
