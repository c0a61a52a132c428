import { computed, effectScope, onScopeDispose, reactive, shallowReactive, watch, type Ref } from 'vue'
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
  /** How many pages work on it. */
  pages: number
  works: Map<string, Work>
  isBusy: () => boolean
  run: <Thing>(make: () => Thing) => Thing
  /** Ends it once nobody works on it any more. */
  rest: () => void
  /** From now on it is kept no more. */
  stop: () => void
  /** Takes what the phone keeps now. */
  renew: () => void
}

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

  stored.pages++
  onScopeDispose(() => {
    stored.pages--
    stored.rest()
  })

  // A page of the editor that stayed behind under another one has nothing to show any more
  onShow(() => stored.isDropped && page.back())

  return {
    draft: stored.draft as Draft,
    /** There is something to lose. */
    hasContent: () => !stored.isDropped && (!stored.isEmpty() || stored.isBusy()),
    isBusy: stored.isBusy,
    /** What is made lives as long as the draft does, and is the same for all its pages. The draft is kept until it is done. */
    beside<Made extends Work>(name: string, make: () => Made): Made {
      const work = stored.works.get(name) ?? stored.run(make)
      stored.works.set(name, work)
      return work as Made
    },
    /** It never comes back. The pages that show it go on doing so until they close. */
    drop() {
      stored.stop()
      stored.isDropped = true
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
  const works = shallowReactive(new Map<string, Work>())
  const isBusy = computed(() => Array.from(works.values()).some(({ busy }) => busy.value))
  scope.run(() => {
    watch(draft, keep, { flush: 'sync' })
    watch(isBusy, () => stored.rest())
  })

  const stored: StoredDraft = {
    draft,
    isEmpty,
    isDropped: false,
    pages: 0,
    works,
    isBusy: () => isBusy.value,
    run: (make) => scope.run(make)!,
    rest: () => {
      if (!stored.pages && (stored.isDropped || !isBusy.value)) stored.stop()
    },
    stop: () => {
      scope.stop()
      if (opened.get(key) === stored) opened.delete(key)
    },
    renew() {
      const now = kept()
      isRenewing = true
      for (const field of Object.keys(draft)) if (!(field in now)) Reflect.deleteProperty(draft, field)
      Object.assign(draft, now)
      isRenewing = false
    },
  }
  opened.set(key, stored)
  return stored
}
