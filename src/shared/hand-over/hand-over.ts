import { computed, inject, type ComputedRef } from 'vue'
import type { Id } from '@/api/types/common'
import { navigationOf, openPages } from '@/runtime/navigation'
import { onShow, pageKey } from '@/runtime/page'
import { useSession } from '@/store/session'

type Page = ReturnType<typeof openPages>[number]

interface Given<Value> {
  value: Value
  /** Who gave it; a guest's becomes that of whoever logs in. */
  owner?: Id
}

/**
 * What one page gives to another: in the memory of the running app, for that one page alone, until it closes or
 * somebody else logs in. The browser's storage is no place for it, as all windows share that.
 */
export type HandOver<Value> = WeakMap<Page, Given<Value>>

/** Stands beside the pages that share it: `export const chosenCategory = handOver<Category>()`. */
export const handOver = <Value>(): HandOver<Value> => new WeakMap()

const give = <Value>(value: Value): Given<Value> => ({ value, owner: useSession().userInfo.id })

function isMine({ owner }: Given<unknown>): boolean {
  const { id } = useSession().userInfo
  return owner === undefined || id === undefined || owner === id
}

function useOwnPage(): Page {
  const page = inject(pageKey)
  if (!page) throw new Error('Used outside a page')
  return page
}

/** Gives a value along to the page that `open` opens, by whichever way of navigation. */
export function openWith<Value>(place: HandOver<Value>, value: Value, open: () => unknown) {
  const former = new Set(openPages())
  open()
  for (const page of openPages()) if (!former.has(page)) place.set(page, give(value))
}

/** What this page was opened with. */
export function useHanded<Value>(place: HandOver<Value>): ComputedRef<Value | undefined> {
  const given = place.get(useOwnPage())
  return computed(() => (given && isMine(given) ? given.value : undefined))
}

/** For pickers and editors whose choice counts before they close: gives it to the page under this one. */
export function useGiveBack<Value>(place: HandOver<Value>): (value: Value) => void {
  const pages = openPages()
  const below = pages[pages.indexOf(useOwnPage()) - 1]
  return (value) => below && place.set(below, give(value))
}

/** The same for those that close with it. */
export function useHandBack<Value>(place: HandOver<Value>): (value: Value) => void {
  const page = useOwnPage()
  const giveBack = useGiveBack(place)
  return (value) => {
    giveBack(value)
    navigationOf(page).back()
  }
}

/** For the page under them: hears of each result once, when it shows again. */
export function onHandedBack<Value>(place: HandOver<Value>, listener: (value: Value) => void) {
  const page = useOwnPage()
  onShow(() => {
    const given = place.get(page)
    place.delete(page)
    if (given && isMine(given)) listener(given.value)
  })
}
