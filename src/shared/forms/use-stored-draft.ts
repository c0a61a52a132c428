import { effectScope, reactive, watch, type EffectScope, type Ref } from 'vue'
import { getStorageSync, onStoredElsewhere, removeStorage, setStorage } from '@/phone/storage'
import { onShow, usePage } from '@/runtime/page'
import { useSession } from '@/store/session'

/** What the app's editors keep, for each member apart. */
type DraftName = 'createAddImg' | 'createArticleInfo' | 'createDairy'
type DraftKey = `${DraftName}.${string}`

/** Something that goes on when the editor is closed, such as photos on their way. */
interface Work {
  busy: Readonly<Ref<boolean>>
}

interface StoredDraft {
  draft: object
  isEmpty: () => boolean
  isDropped: boolean
  works: Map<string, Work>
  /** What belongs to the draft, whichever of its pages is open. */
  scope: EffectScope
  /** Takes what the phone keeps now. */
  renew: () => void
}

/** They stay until they are dropped: nobody writes more than a few. */
const opened = new Map<DraftKey, StoredDraft>()

// Two windows on the same draft would otherwise overwrite each other's work
onStoredElsewhere((changed) => {
  for (const [key, draft] of opened) if (changed === null || changed === key) draft.renew()
})

/**
 * What somebody writes in an editor, perhaps for days: the phone keeps every change until it is published or given up.
 * All pages of the editor share it. It belongs inside `MembersOnly`, as each member has drafts of their own.
 */
export function useStoredDraft<Draft extends object>(name: DraftName, initial: () => Draft) {
  const page = usePage()
  const key: DraftKey = `${name}.${useSession().userInfo.id}`
  const stored = opened.get(key) ?? open(key, initial)

  // A page of the editor that stayed behind under another one has nothing to show any more.
  // Phones let a window sleep: it may not have heard what another one stored
  onShow(() => (stored.isDropped ? page.back() : stored.renew()))

  const isBusy = () => Array.from(stored.works.values()).some(({ busy }) => busy.value)

  return {
    draft: stored.draft as Draft,
    /** There is something to lose. */
    hasContent: () => !stored.isDropped && (!stored.isEmpty() || isBusy()),
    isBusy,
    /** What is made lives as long as the draft does, and is the same for all its pages. */
    beside<Made extends Work>(name: string, make: () => Made): Made {
      const work = stored.works.get(name) ?? stored.scope.run(make)!
      stored.works.set(name, work)
      return work as Made
    },
    /** It never comes back. The pages that show it go on doing so until they close. */
    drop() {
      stored.scope.stop()
      stored.isDropped = true
      opened.delete(key)
      void removeStorage(key)
    },
  }
}

function open(key: DraftKey, initial: () => object): StoredDraft {
  const kept = () => ({ ...initial(), ...(getStorageSync(key) || {}) })
  const draft = reactive(kept())
  const empty = JSON.stringify(initial())
  const isEmpty = () => JSON.stringify(draft) === empty

  const scope = effectScope(true)
  let isRenewing = false
  function keep() {
    // Written back, it could undo what the other window has stored since
    if (isRenewing) return
    // What the phone refuses to keep lasts as long as the app runs
    void (isEmpty() ? removeStorage(key) : setStorage(key, draft)).catch(() => {})
  }
  scope.run(() => watch(draft, keep, { flush: 'sync' }))

  function renew() {
    const now = kept()
    // Pictures on their way belong to the very blocks that are there
    if (JSON.stringify(now) === JSON.stringify(draft)) return
    isRenewing = true
    for (const field of Object.keys(draft)) if (!(field in now)) Reflect.deleteProperty(draft, field)
    Object.assign(draft, now)
    isRenewing = false
  }

  const stored: StoredDraft = { draft, isEmpty, isDropped: false, works: new Map(), scope, renew }
  opened.set(key, stored)
  return stored
}
