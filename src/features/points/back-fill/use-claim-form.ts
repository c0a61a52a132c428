import { ref } from 'vue'
import { replenishCreate, replenishIndex } from '@/api/dewbit-backfill'
import { msg, withLoading } from '@/runtime/feedback'
import { backTo, openPages } from '@/runtime/navigation'
import { noAnswer, outcomeOf } from '@/shared/changes/answer'
import { useFaults } from '@/shared/forms/use-faults'
import { isMobile } from '@/shared/login/phone-number'
import { useDraft } from '@/shared/forms/use-draft'
import { oneAtATime } from '@/shared/changes/use-once'

const claims = '/pagesA/replenish/index'

const empty = () => ({ name: '', phone: '', productImage: [] as string[], hospital: '', product: '', account: '' })

/** Asks for Dewbit for a treatment that was bought elsewhere. */
export function useClaimForm() {
  const draft = useDraft(empty)
  const uploading = ref(false)
  const { faults, isSound } = useFaults(draft, [
    ['name', '请填写姓名', ({ name }) => !name.trim()],
    ['phone', '请填写正确的手机号码', ({ phone }) => !isMobile(phone)],
    ['productImage', '请添加相关项目图片', ({ productImage }) => !productImage.length && !uploading.value],
    ['hospital', '请填写医疗机构', ({ hospital }) => !hospital.trim()],
    ['product', '请填写项目名称', ({ product }) => !product.trim()],
    ['account', '请填写消费金额'],
  ])
  const popShow = ref(false)

  /** A claim was sent and nobody knows whether it arrived. Its pictures tell: no other claim has them. */
  let isLost = false
  const hasArrived = () =>
    replenishIndex({ page: 1, limit: 10, status: 0 }).then(
      ({ data }) => (data.data ?? []).some(({ gallery }) => gallery?.some((path) => draft.productImage.includes(path))),
      () => false,
    )

  async function send() {
    if (isLost && (await hasArrived())) return true
    const { name, phone, productImage, hospital, product, account } = draft
    const { done, words } = await outcomeOf(
      replenishCreate({ mobile: phone, name, consumption_project: product, consumption_organization: hospital, price: account, gallery: productImage }),
      hasArrived,
    )
    isLost = words === noAnswer
    if (!done) msg(isLost ? noAnswer : '提交审核失败，请重新提交！')
    return done
  }

  const toSubmit = oneAtATime(async () => {
    if (!isSound()) return
    if (uploading.value) return msg('图片还没有上传完成')
    popShow.value = await withLoading(send, '正在提交')
  })

  function toSure() {
    popShow.value = false
    if (openPages().some(({ path }) => path === claims)) backTo(claims)
    // What was sent can't be sent again
    else Object.assign(draft, empty())
  }

  return { draft, faults, uploading, popShow, toSubmit, toSure }
}
