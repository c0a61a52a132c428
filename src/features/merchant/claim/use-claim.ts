import { approvestore, storeapprovestatus } from '@/api/local-shop'
import { usePage } from '@/runtime/page'
import { useChange } from '@/shared/changes/use-change'
import { claimFields, onFile, papersOf, wizard, type Claim } from './claim'

/** Sends a claim, and leads to how it stands. The form stays under that page, with nothing left to lose. */
export function useClaim(draft: Claim) {
  const page = usePage()
  const { run } = useChange({
    rule: 'asks',
    /** Whether a claim is on file that has nothing to be corrected. */
    async isDone() {
      const { data: claim } = (await storeapprovestatus()).data
      return claim?.code === onFile && claim.url !== wizard
    },
    send: () => approvestore(claimFields(draft)),
    mask: '正在提交',
    done() {
      draft.known = papersOf(draft)
      page.push('/pagesC/settle-in/verify')
    },
  })
  return run
}
