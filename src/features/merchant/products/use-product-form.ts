import { addProductData, productAuditData } from '@/api/merchant'
import type { Id } from '@/api/types/common'
import { msg } from '@/runtime/feedback'
import { onHandedBack, usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useDraft } from '@/shared/forms/use-draft'
import { useRecord } from '@/shared/loading/use-record'
import { wait } from '@/shared/time/wait'
import { fieldsOf, isSameProduct, isSubmitted, newProduct, productFields, productRules } from './product'

type Sent = ReturnType<typeof productFields> & { store_id?: Id; table_id?: string }

/** A new product, or another version of one: the platform looks at both before customers see them. */
export function useProductForm() {
  const page = usePage('/pagesC/product-admin/add-product')
  const { store_id = '', table_id, id: approve_id, withdrawn } = page.query
  /** A new product that was refused has no number yet: only its review tells what was sent. */
  const isEdit = !!(table_id || approve_id)
  if (isEdit) page.setTitle('编辑商品')

  const product = useRecord(() => addProductData({ prepare: 1, ...(approve_id && { approve_id }), id: table_id || '0' }), {
    immediate: isEdit,
  })
  const stored = () => (product.data?.detail ? fieldsOf(product.data.detail) : newProduct())
  const draft = useDraft(stored, [], [['cate_id', 'cate_name']])
  onHandedBack('productPart', (part) => Object.assign(draft, part))

  const openCategories = () => page.push('/pagesC/product-admin/category-list', { cate_id: draft.cate_id })
  const openDescription = () => page.push('/pagesC/product-admin/describe-content', { content: draft.content })

  const { faults, isSound } = useFaults(draft, productRules)
  const isChanged = () => !isSameProduct(draft, stored())

  let isSent = false
  const { run: send } = useChange({
    rule: 'adds',
    mask: '正在提交',
    list: ({ store_id }: Sent) => productAuditData({ store_id, status: -1, page: 1, limit: 20 }),
    // Whoever fills in the form anew sends the same pictures under other names
    about: ({ image_url, gallery, content, ...fields }) => ['product', fields, content.filter(({ type }) => type === 'text')],
    isIt: isSubmitted,
    send: (sent) => addProductData(sent),
    failed: ({ words }) => msg(words, 1000),
    async done(_, { store_id }) {
      isSent = true
      msg('提交成功,待审核', 1000)
      await wait(1500)
      page.redirect('/pagesC/product-admin/product-audit', { store_id: store_id ?? '' })
    },
  })
  function submit() {
    // What was withdrawn may be sent again as it is
    if (isEdit && !withdrawn && !isChanged()) return msg('您还未修改内容')
    if (isSound()) return send({ store_id: product.data?.detail?.store_id ?? store_id, ...productFields(draft), ...(table_id && { table_id }) })
  }
  useLeaveQuestion(() => !isSent && isChanged())

  return { draft, isEdit, product, faults, openCategories, openDescription, submit }
}
