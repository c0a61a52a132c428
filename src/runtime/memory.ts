import { hasInjectionContext, inject, shallowRef, type InjectionKey, type ShallowRef } from 'vue'

/** What the parts of a page remember by name for as long as it is open, also through a reload. */
export type Memory = Record<string, Remembered>

export interface Remembered {
  value: unknown
  /** What of it may wait in the browser's storage, asked whenever the app may be left; otherwise all of it. */
  toJSON?: () => Remembered | undefined
}

export const memoryKey: InjectionKey<Memory> = Symbol('memory')

/** That of the page that this component stands in. What stands outside of all pages remembers nothing. */
export const useMemory = (): Memory => (hasInjectionContext() ? inject(memoryKey, () => ({}), true) : {})

/** For what changes all the time: gives what it was before a reload, and asks `now` whenever the app may be left. */
export function recall<Value>(memory: Memory, name: string, now: () => Value): Value | undefined {
  const kept = memory[name]?.value as Value | undefined
  memory[name] = { value: undefined, toJSON: () => ({ value: now() }) }
  return kept
}

/** How somebody left a part of the page, such as its filter: a reload brings it back. What is drawn anew in the running app begins anew. */
export function useKept<Value>(name: string, initial: Value): ShallowRef<Value> {
  const state: ShallowRef<Value> = shallowRef(recall(useMemory(), name, () => state.value) ?? initial)
  return state
}
