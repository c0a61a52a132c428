import { useSession } from '@/store/session'

let entry: { text: string; user: unknown } | undefined

/** How much was about to be withdrawn when the way led through the payment password: in memory alone, and for that person alone. */
export const typedAmount = {
  keep: (text: string) => void (entry = { text, user: useSession().userInfo.id }),
  read: () => (entry && entry.user === useSession().userInfo.id ? entry.text : ''),
  forget: () => void (entry = undefined),
}
