import { expect, it } from 'vitest'
import { fieldsOf, isSameProduct, newProduct, type ProductFields } from './product'

const text = (content: string) => ({ type: 'text' as const, content })
const product: ProductFields = {
  ...newProduct(),
  cate_id: 200102,
  name: '补水',
  cover: ['a.jpg'],
  gallery: ['a.jpg', 'b.jpg'],
  sale_price: '100',
  market_price: '120',
  content: [text('一'), text('二')],
}

it.each<[string, Partial<ProductFields>, boolean]>([
  ['cents that are none', { sale_price: '100.00' }, true],
  ['a price with a comma', { market_price: '1,200' }, false],
  ['the album in another order', { gallery: ['b.jpg', 'a.jpg'] }, true],
  ['a picture less', { gallery: ['a.jpg'] }, false],
  ['another price', { market_price: '120.5' }, false],
  ['no last paragraph', { content: [text('一')] }, false],
  ['one more paragraph', { content: [text('一'), text('二'), text('')] }, false],
  ['paragraphs that changed places', { content: [text('二'), text('一')] }, false],
])('%s: the same is %s', (_case, change, same) => {
  expect(isSameProduct({ ...product, ...change }, product)).toBe(same)
})

it('opens with an empty paragraph, and without a price that is not there', () => {
  const sent = { store_id: 1, cate_id: 2, name: '补水', image_url: '', content: [{ type: 'text' as const }, text('二')] }
  expect(fieldsOf(sent as never)).toMatchObject({ sale_price: '', cover: [], content: [text(''), text('二')] })
})
