import { ref } from 'vue'
import type { Sends } from '@/api/contract'
import { replenishCreate, replenishIndex } from '@/api/dewbit-backfill'
import { backTo, openPages } from '@/runtime/navigation'
import { inAnyState } from '@/shared/changes/in-any-state'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { isMobile } from '@/shared/login/phone-number'
import { useDraft } from '@/shared/forms/use-draft'
import { claimStates } from './use-claims'

const claims = '/pagesA/replenish/index'

const empty = () => ({ name: '', phone: '', productImage: [] as string[], hospital: '', product: '', account: '' })

/** Asks for Dewbit for a treatment that was bought elsewhere. */
export function useClaimForm() {
  const draft = useDraft(empty)
  const { faults, isSound } = useFaults(draft, [
    ['name', '请填写姓名', ({ name }) => !name.trim()],
    ['phone', '请填写正确的手机号码', ({ phone }) => !isMobile(phone)],
    ['productImage', '请添加相关项目图片', ({ productImage }) => !productImage.length],
    ['hospital', '请填写医疗机构', ({ hospital }) => !hospital.trim()],
    ['product', '请填写项目名称', ({ product }) => !product.trim()],
    ['account', '请填写消费金额', ({ account }) => !(Number(account) > 0)],
  ])
  const popShow = ref(false)

  const { run: send } = useChange({
    rule: 'adds',
    list: () => inAnyState(claimStates, (status) => replenishIndex({ page: 1, limit: 10, status })),
    // Whoever fills in the form anew sends the same pictures under other names
    about: ({ gallery, ...claim }) => ['claim', claim],
    isIt: (known, claim) => (['consumption_organization', 'consumption_project'] as const).every((field) => known[field] === claim[field].trim()),
    send: (claim: Sends<'POST /collection_dewbit/create'>) => replenishCreate(claim),
    mask: '正在提交',
    done: () => void (popShow.value = true),
    refusal: () => '提交审核失败，请重新提交！',
  })

  function toSubmit() {
    if (!isSound()) return
    void send({
      mobile: draft.phone,
      name: draft.name,
      consumption_project: draft.product,
      consumption_organization: draft.hospital,
      price: draft.account,
      gallery: draft.productImage,
    })
  }

  const isFilled = () => Object.values(draft).some((value) => value.length > 0)
  useLeaveQuestion(() => !popShow.value && isFilled())

  /** The person has read that it was sent. */
  function toSure() {
    popShow.value = false
    if (openPages().some(({ path }) => path === claims)) backTo(claims)
    // What was sent can't be sent again
    else Object.assign(draft, empty())
  }

  return { draft, faults, popShow, toSubmit, toSure }
}
