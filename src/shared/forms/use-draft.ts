import { reactive, watch, type Reactive } from 'vue'
import type { Id } from '@/api/types/common'
import { useMemory } from '@/runtime/memory'
import { useSession } from '@/store/session'
import { noteDraft, wasSent } from './sent-drafts'
import { withoutSecrets } from './secrets'

const changesOf = new WeakMap<object, () => object>()

/** Of a draft what somebody changed. The rest may be different on the server by now: another phone saves as well. */
export const changesIn = <Draft extends object>(draft: Draft) => (changesOf.get(draft)?.() ?? {}) as Partial<Draft>

export const isChanged = (draft: object) => Object.keys(changesIn(draft)).length > 0

/** The server gives as a number what a picker gives as text. */
const textOf = (part: unknown) => (typeof part === 'object' ? JSON.stringify(part) : String(part ?? ''))

/** Waits in the storage in place of a secret. */
const withheld = '\0'

/**
 * What a person types. The same person finds it again after a reload or a lost session; a guest who logs in keeps it,
 * and the next person begins anew. It goes with its page, and is not kept once `useChange` has sent it. Passwords,
 * codes, and numbers of cards are `secrets`: they never reach the browser's storage, and have to be typed again.
 *
 * `initial` may read a record, also one that is still on its way: the form follows it, but for what somebody changed.
 * Fields that only make sense `together`, such as a city and its province, change as one.
 */
export function useDraft<Draft extends object>(
  initial: () => Draft,
  secrets: readonly (keyof Draft & string)[] = [],
  together: readonly (readonly (keyof Draft & string)[])[] = [],
): Reactive<Draft> {
  type Field = keyof Draft & string
  const memory = useMemory()
  const session = useSession()
  const draft = reactive(initial())
  const typed = draft as Draft
  noteDraft(draft)

  const textsOf = (fields: Draft) => Object.fromEntries(Object.entries(fields).map(([name, part]) => [name, textOf(part)]))
  let begun = textsOf(typed)
  /** What was changed before a reload. An emptied field looks untouched until its record is there. */
  let recalled: Record<string, string> = {}
  /**
   * Secrets that were changed before a reload begin empty: their former number would stand beside what was typed with
   * the new one. Until somebody types them again they are no change, as nobody has deleted them.
   */
  let lost: Record<string, ''> = {}

  function changes() {
    const now = textsOf(typed)
    const isNew = (name: string) => now[name] !== begun[name] || now[name] === recalled[name]
    const names = new Set([...Object.keys(now).filter(isNew), ...together.filter((group) => group.some(isNew)).flat()])
    return Object.fromEntries([...names].map((name) => [name, typed[name as Field]])) as Partial<Draft>
  }
  changesOf.set(draft, changes)

  watch(initial, (fresh) => {
    const mine = changes()
    const former = begun
    begun = { ...textsOf(fresh), ...lost }
    recalled = {}
    const news = Object.entries(fresh).filter(([name]) => !(name in mine) && begun[name] !== former[name])
    Object.assign(draft, Object.fromEntries(news))
  })

  function storable(changed: Partial<Draft>) {
    const kept: Record<string, unknown> = {}
    for (const [name, part] of Object.entries(changed)) {
      const safe = (withoutSecrets({ [name]: part }, secrets) as typeof kept)[name]
      // JSON knows no `undefined`, and nobody types `null`
      kept[name] = safe === '' && part !== '' ? withheld : (safe ?? null)
    }
    return kept
  }

  const fields = Object.keys(draft).join()
  const keyOf = (user?: Id) => `draft ${fields} ${user ?? ''}`
  const isTheirs = (user?: Id) => session.userInfo.id === undefined || session.userInfo.id === user
  const ownWork = () => ({ ...Object.fromEntries(Object.keys(lost).map((name) => [name, withheld])), ...changes() }) as Partial<Draft>
  function remember(changed: () => Partial<Draft>, user?: Id) {
    memory[keyOf(user)] = {
      get value() {
        return changed()
      },
      toJSON: () => (isTheirs(user) && !wasSent(draft) ? { value: storable(changed()) } : undefined),
    }
  }
  function recall(user?: Id) {
    for (const [name, part] of Object.entries((memory[keyOf(user)]?.value ?? {}) as Record<string, unknown>)) {
      if (part === withheld) begun[name] = lost[name] = ''
      else recalled[name] = textOf(part)
      Object.assign(draft, { [name]: part === withheld ? '' : (part ?? undefined) })
    }
    remember(ownWork, user)
  }

  let owner: Id | undefined
  function belongTo(user?: Id) {
    if (owner === undefined) delete memory[keyOf()]
    else {
      const theirs = ownWork()
      remember(() => theirs, owner)
      Object.assign(draft, initial())
      begun = textsOf(typed)
      recalled = {}
      lost = {}
    }
    owner = user
    recall(user)
  }

  recall()
  // The user may become known a moment after the session
  watch(
    () => session.userInfo.id,
    (user) => user !== undefined && user !== owner && belongTo(user),
    { immediate: true },
  )

  return draft
}
