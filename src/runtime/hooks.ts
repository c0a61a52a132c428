import type { OpenPage } from './stack'

/** What pages hear of, by `page.ts`. */
export interface HookArguments {
  show: []
  hide: []
  unload: []
  reachBottom: []
  pageScroll: [top: number]
  titleButton: [index: number]
  tabTap: []
  searchTap: []
  searchConfirm: [text: string]
  backPress: []
  pullDownRefresh: []
  share: []
}
export type HookName = keyof HookArguments
type Listener = (...values: never[]) => unknown
export type Listeners = Map<HookName, Set<Listener>>

export function listen<Name extends HookName>(page: OpenPage, name: Name, listener: (...values: HookArguments[Name]) => unknown): () => void {
  const listeners = page.listeners.get(name) ?? new Set()
  page.listeners.set(name, listeners)
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** Runs the page's listeners and gives back what they returned. One that fails does not keep the others from running. */
export function emit<Name extends HookName>(page: OpenPage, name: Name, ...values: HookArguments[Name]): unknown[] {
  return [...(page.listeners.get(name) ?? [])].map((listener) => {
    try {
      return (listener as (...values: HookArguments[Name]) => unknown)(...values)
    } catch (reason) {
      console.error(reason)
      return undefined
    }
  })
}

/** For the title bar, which stands before the page does: what comes too early waits until the page is drawn. */
export function deliver<Name extends HookName>(page: OpenPage, name: Name, ...values: HookArguments[Name]) {
  if (page.instance) emit(page, name, ...values)
  else page.early = () => emit(page, name, ...values)
}
