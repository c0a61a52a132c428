import type { ProductBlock, ProductCategory } from '@/api/types/merchant'
import { getStorageSync, removeStorage, setStorage } from '@/phone/storage'

// What the form's own pages, the category picker and the description's editor, hand back to it.
// A phone that refuses to store keeps it as long as the app runs: that is long enough.

export const handedContent = () => getStorageSync('rich_content') || undefined
export const handOverContent = (blocks: ProductBlock[]) => void setStorage('rich_content', blocks).catch(() => {})

export const handedCategory = () => getStorageSync('cate_data') || undefined
export const handOverCategory = (category: ProductCategory) => void setStorage('cate_data', category).catch(() => {})

export function dropHandedOver() {
  void removeStorage('rich_content')
  void removeStorage('cate_data')
}
