import { ref, shallowRef } from 'vue'
import { delProductData, saleUpDownData } from '@/api/merchant'
import type { Product } from '@/api/types/merchant'
import { confirm, msg, withLoading } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { outcomeOf } from '@/shared/changes/answer'
import { useOnce } from '@/shared/changes/use-once'
import { productNow } from './standing'

/** What an owner can do with a product, wherever its card stands. `renew` shows how it stands afterwards. */
export function useProductActions(storeId: string | undefined, renew: () => unknown) {
  /** The product whose log is open; it stays while the log moves out of sight. */
  const logged = shallowRef<Product>()
  const isLogOpen = ref(false)

  const { run: toggleSale } = useOnce(async (product: Product) => {
    const sale = Number(product.is_sale?.value) === 1 ? 0 : 1
    if (!(await confirm({ title: '商品上下架', text: `${sale ? '确认上架' : '确认下架'}该商品？` }))) return
    const isMade = async () => Number((await productNow(storeId, product.id))?.is_sale?.value) === sale
    const { done, words } = await withLoading(() => outcomeOf(saleUpDownData({ id: product.id, sale }), isMade))
    if (!done) msg(words)
    await renew()
  })

  const { run: remove } = useOnce(async (product: Product) => {
    if (!(await confirm({ title: '商品删除', text: '确认删除该商品？' }))) return
    const isGone = async () => !(await productNow(storeId, product.id))
    const { done, words } = await withLoading(() => outcomeOf(delProductData({ id: product.id }), isGone, ({ data }) => data === true))
    msg(done ? '删除成功' : words)
    await renew()
  })

  return {
    toggleSale,
    remove,
    edit: ({ id }: Product) => push('/pagesC/product-admin/add-product', { store_id: storeId, table_id: id }),
    logged,
    isLogOpen,
    openLog(product: Product) {
      logged.value = product
      isLogOpen.value = true
    },
  }
}
export type ProductActions = ReturnType<typeof useProductActions>
