import type { ContentBlock } from '@/api/types/content'
import type { ProductBlock } from '@/api/types/merchant'

// The editor of articles names the fields of a block differently

export const toEditor = (blocks: ProductBlock[]): ContentBlock[] =>
  blocks.map((block) => (block.type === 'text' ? { type: 'text', value: block.content ?? '' } : { type: 'image', value: block.image ?? '' }))

export const fromEditor = (blocks: ContentBlock[]): ProductBlock[] =>
  blocks.map(({ type, value }) => (type === 'text' ? { type, content: value } : { type: 'img', image: value }))
