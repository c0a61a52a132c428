import { reactive, watch } from 'vue'
import { addProductData } from '@/api/merchant'
import { msg, withLoading } from '@/runtime/feedback'
import { onShow, onUnload, usePage } from '@/runtime/page'
import { outcomeOf } from '@/shared/changes/answer'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useDraft } from '@/shared/forms/use-draft'
import { useOnce } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'
import { dropHandedOver, handedCategory, handedContent, handOverCategory, handOverContent } from './handed-over'
import { fieldsOf, isSameProduct, isWaiting, newProduct, productFields, productRules, type ProductFields } from './product'
import { isFiled } from './standing'

/** A new product, or another version of one: the platform looks at both before customers see them. */
export function useProductForm() {
  const page = usePage()
  const { store_id, table_id, id: approve_id } = page.query
  // After a reload, or from somebody else, the last form may have left something behind
  dropHandedOver()

  /** `loaded` is how the product stood when the form opened. */
  const draft = useDraft(() => ({ ...newProduct(), loaded: (table_id ? undefined : newProduct()) as ProductFields | undefined }))

  const product = useRecord(() => addProductData({ prepare: 1, ...(approve_id && { approve_id }), id: table_id }), { immediate: !draft.loaded })
  watch(
    () => product.data?.detail,
    (detail) => {
      if (detail && !draft.loaded) Object.assign(draft, fieldsOf(detail), { loaded: fieldsOf(detail) })
    },
  )

  onShow(() => {
    draft.content = handedContent() ?? draft.content
    const category = handedCategory()
    if (category) Object.assign(draft, { cate_id: category.id, cate_name: category.name })
  })
  onUnload(dropHandedOver)

  // Both pages begin with what stands in the form
  function openCategories() {
    if (draft.cate_id) handOverCategory({ id: draft.cate_id, name: draft.cate_name })
    page.push('/pagesC/product-admin/category-list')
  }
  function openDescription() {
    if (draft.content.length) handOverContent(draft.content)
    page.push('/pagesC/product-admin/describe-content')
  }

  const { faults, isSound } = useFaults(draft, productRules)
  const isChanged = () => !!draft.loaded && !isSameProduct(draft, draft.loaded)

  const sending = reactive({ cover: false, gallery: false })
  let isSent = false
  const { run: submit } = useOnce(async () => {
    if (sending.cover || sending.gallery) return msg('图片还没有上传完成')
    if (table_id && !isChanged()) return msg('您还未修改内容')
    if (!isSound()) return
    const shop = { store_id: product.data?.detail?.store_id ?? store_id }
    const fields = productFields(draft)
    const isMade = () => isFiled(shop.store_id, (audit) => isWaiting(audit, fields))
    const { done, words } = await withLoading(() => outcomeOf(addProductData({ ...shop, ...fields, ...(table_id && { table_id }) }), isMade), '正在提交')
    if (!done) return msg(words, 1000)
    isSent = true
    dropHandedOver()
    msg('提交成功,待审核', 1000)
    await wait(1500)
    page.redirect('/pagesC/product-admin/product-audit', shop)
  })
  useLeaveQuestion(() => !isSent && isChanged())

  return { draft, product, faults, sending, openCategories, openDescription, submit }
}
