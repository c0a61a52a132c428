import { computed, reactive } from 'vue'
import { companyNature, settleIn } from '@/api/hospital'
import { getStorageSync, removeStorage } from '@/phone/storage'
import { msg, withLoading } from '@/runtime/feedback'
import { onArrival, usePage } from '@/runtime/page'
import { answerOf, isAccepted } from '@/shared/changes/answer'
import { useFaults } from '@/shared/forms/use-faults'
import { useLeaveQuestion } from '@/shared/forms/use-leave-question'
import { useOnce } from '@/shared/changes/use-once'
import { useRecord } from '@/shared/loading/use-record'
import { applicationOf, hasPapers, newPapers, papersRules, type Papers } from './application'

/** The institution's papers, and how they are sent with the contact that was filled in before. */
export function useApplication() {
  const page = usePage()
  /** The page before keeps them for who goes back there. */
  const kept = page.prePage<{ papers: Papers }>()?.papers
  const papers = kept ?? reactive(newPapers())
  useLeaveQuestion(() => !kept && hasPapers(papers))
  const { faults, isSound } = useFaults(papers, papersRules)

  /** Which grids still send a picture. */
  const sending = reactive({ logo: false, idFront: false, idBack: false, licence: false })

  const storedContact = () => getStorageSync('joinHpInfos')
  onArrival(() => !storedContact() && page.redirect('write-infos', { id: page.query.id }))

  const natures = useRecord(() => companyNature())
  const natureChoices = computed(() => (natures.data ?? []).map(({ id, name }) => ({ value: id, name })))

  /** Answers whether there is something to choose from. */
  async function findNatures(): Promise<boolean> {
    if (!natures.data) await withLoading(natures.load)
    if (!natures.data) msg(natures.failure)
    return !!natures.data
  }

  const { run: submit } = useOnce(async () => {
    if (Object.values(sending).includes(true)) return msg('图片还没有上传完成')
    const contact = storedContact()
    if (!isSound() || !contact) return
    const reply = await withLoading(() => answerOf(settleIn({ ...applicationOf(contact, papers) })), '正在提交')
    if (!reply) return
    if (!isAccepted(reply)) return msg(reply.message)
    void removeStorage('joinHpInfos')
    Object.assign(papers, newPapers())
    page.redirect('update-success')
  })

  return { papers, faults, sending, natureChoices, findNatures, submit }
}
