import { reactive, ref } from 'vue'
import { getFocuPush } from '@/api/article'
import type { SuggestedAccount } from '@/api/types/content'
import { msg } from '@/runtime/feedback'
import { heard, isAccepted } from '@/shared/changes/answer'
import { wait } from '@/shared/time/wait'

/** The server may have nobody else to suggest: then the card stays. */
const mostTries = 5
/** Milliseconds that a card takes to make room. */
const leavingTime = 1000

export const keyOf = ({ type, id }: SuggestedAccount) => `${type} ${id}`

/** Accounts to follow. Whoever is followed or waved away gives the place to somebody else. */
export function useSuggestions(onFollow?: () => void) {
  const accounts = ref<SuggestedAccount[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const leaving = reactive(new Set<string>())
  /** Accounts that replaced another card: they fade in. */
  const joined = reactive(new Set<string>())

  async function load() {
    state.value = 'loading'
    const reply = await heard(getFocuPush({ maximum: 1 }))
    if (Array.isArray(reply?.data)) accounts.value = reply.data
    state.value = reply && isAccepted(reply) ? 'ready' : 'failed'
  }

  async function another(): Promise<SuggestedAccount | undefined> {
    for (let tries = 0; tries < mostTries; tries++) {
      const { data: reply } = await getFocuPush({ maximum: 0 })
      // Nobody else comes as an empty list
      if (!isAccepted(reply) || !reply.data?.id) return undefined
      const key = keyOf(reply.data)
      if (!accounts.value.some((account) => keyOf(account) === key)) return reply.data
    }
    return undefined
  }

  const placeOf = (key: string) => accounts.value.findIndex((account) => keyOf(account) === key)

  async function replace(key: string, next: SuggestedAccount | undefined) {
    await wait(leavingTime)
    if (next) joined.add(keyOf(next))
    // Two cards may have been given the same one meanwhile
    const isNew = next && placeOf(keyOf(next)) < 0
    accounts.value.splice(placeOf(key), 1, ...(isNew ? [next] : []))
  }

  /** A card changes once: a second tap on it does nothing. */
  const once = (work: (account: SuggestedAccount) => Promise<unknown>) => async (account: SuggestedAccount) => {
    const key = keyOf(account)
    if (leaving.has(key)) return
    leaving.add(key)
    await work(account)
    leaving.delete(key)
  }

  const followed = once(async (account) => {
    onFollow?.()
    await replace(keyOf(account), await another().catch(() => undefined))
    msg('关注成功')
  })

  const dismiss = once(async (account) => {
    const next = await another().catch(() => undefined)
    if (next) await replace(keyOf(account), next)
    else msg('暂时没有更多推荐了')
  })

  void load()
  return { accounts, state, leaving, joined, load, followed, dismiss }
}
