import { computed, reactive } from 'vue'
import { companyNature, settleIn } from '@/api/hospital'
import type { SettleInApplication } from '@/api/types/hospital'
import { msg, withLoading } from '@/runtime/feedback'
import { backTo } from '@/runtime/navigation'
import { onArrival, useGiveBack, usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import { useFaults } from '@/shared/forms/use-faults'
import { useRecord } from '@/shared/loading/use-record'
import { applicationOf, newPapers, papersRules } from './application'

/** The institution's papers, and how they are sent with the contact that was filled in before. */
export function useApplication() {
  const page = usePage('/pagesB/hospital/update-adopt')
  const { contact, papers: given = newPapers() } = page.handed
  const papers = reactive(given)
  // Whoever goes back for the phone number finds all of it again
  useGiveBack('papers')(papers)
  const { faults, isSound } = useFaults(papers, papersRules)

  // Whoever comes by the address begins with the contact
  onArrival(() => contact || backTo('/pagesB/hospital/write-infos', { id: page.query.id }))

  const natures = useRecord(() => companyNature(), { once: true })
  const natureChoices = computed(() => (natures.data ?? []).map(({ id, name }) => ({ value: id, name })))

  /** Answers whether there is something to choose from. */
  async function findNatures(): Promise<boolean> {
    if (!natures.data) await withLoading(natures.load)
    if (!natures.data) msg(natures.failure)
    return !!natures.data
  }

  const { run: send } = useChange({
    rule: 'files',
    mask: '正在提交',
    // Whoever fills in the form anew sends the same pictures under other names
    about: ({ settle_mobile, company_name, company_address }) => ['institution', settle_mobile, company_name, company_address],
    send: (application: SettleInApplication) => settleIn(application),
    done() {
      Object.assign(papers, newPapers())
      page.redirect('/pagesB/hospital/update-success')
    },
  })

  function submit() {
    if (isSound() && contact) return send(applicationOf(contact, papers))
  }

  return { papers, faults, natureChoices, findNatures, submit }
}
