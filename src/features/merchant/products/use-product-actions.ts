import { ref, shallowRef } from 'vue'
import { delProductData, productListData, saleUpDownData } from '@/api/merchant'
import { isSameId } from '@/api/same-id'
import type { Id } from '@/api/types/common'
import type { Product } from '@/api/types/merchant'
import { confirm, msg } from '@/runtime/feedback'
import { push } from '@/runtime/navigation'
import { isAccepted } from '@/shared/changes/answer'
import { useChange } from '@/shared/changes/use-change'

/** What an owner can do with a product, wherever its card stands. `renew` shows how it stands afterwards. */
export function useProductActions(storeId: string, renew: () => unknown) {
  /** The product whose log is open; it stays while the log moves out of sight. */
  const logged = shallowRef<Product>()
  const isLogOpen = ref(false)

  function tell(words: string) {
    if (words) msg(words)
    return renew()
  }

  const { run: putOnSale } = useChange({
    rule: 'overwrites',
    send: (id: Id, sale: 0 | 1) => saleUpDownData({ id, sale }),
    mask: '',
    done: () => renew(),
    failed: ({ words }) => tell(words),
  })
  async function toggleSale({ id, is_sale }: Product) {
    const sale = Number(is_sale.value) === 1 ? 0 : 1
    if (await confirm({ title: '商品上下架', text: `${sale ? '确认上架' : '确认下架'}该商品？` })) await putOnSale(id, sale)
  }

  const { run: erase } = useChange({
    rule: 'asks',
    async isDone(id: Id) {
      const { data: reply } = await productListData({ store_id: storeId, search: String(id) })
      if (!isAccepted(reply)) throw new Error(reply.message)
      return !reply.data?.data?.some((product) => isSameId(product.id, id))
    },
    send: (id: Id) => delProductData({ id }),
    accepts: ({ data }) => data === true,
    mask: '',
    done: () => tell('删除成功'),
    failed: ({ words }) => tell(words),
  })
  async function remove({ id }: Product) {
    if (await confirm({ title: '商品删除', text: '确认删除该商品？' })) await erase(id)
  }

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
