import { useSession } from '@/store/session'

/** What somebody typed on the way through the pages for the payment password: in memory alone, and for them alone. */
function kept() {
  let entry: { text: string; user: unknown } | undefined
  return {
    keep: (text: string) => void (entry = { text, user: useSession().userInfo.id }),
    read: () => (entry && entry.user === useSession().userInfo.id ? entry.text : ''),
    forget: () => void (entry = undefined),
  }
}

/** The new payment password, until it has been typed again. */
export const firstEntry = kept()
/** How much was about to be withdrawn. */
export const typedAmount = kept()
