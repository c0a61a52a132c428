import { getCurrentInstance, type ComponentInternalInstance } from 'vue'

const drafts = new WeakMap<ComponentInternalInstance, object[]>()
/** How a draft stood when the server took it. */
const sent = new WeakMap<object, string>()

/** A draft belongs to the component that it is typed in. */
export function noteDraft(draft: object) {
  const form = getCurrentInstance()
  if (form) drafts.set(form, [...(drafts.get(form) ?? []), draft])
}

/** For a change that a component makes: what was typed there has arrived. */
export function useArrivalOfDrafts() {
  const form = getCurrentInstance()
  return () => {
    for (const draft of (form && drafts.get(form)) ?? []) sent.set(draft, JSON.stringify(draft))
  }
}

/** Until somebody types on. */
export const wasSent = (draft: object) => sent.get(draft) === JSON.stringify(draft)
