import type { Id } from '@/api/types/common'
import { getStorageSync, removeStorage, setStorage } from '@/phone/storage'

/** A change that was sent and has no answer: nobody knows yet whether it was made. */
export interface Doubt {
  /** What was sent, by its fingerprint: no text or number of it stays on the phone. */
  of: string
  /** Keys of the rows that stood in the list before, if it could be asked. */
  known?: unknown[]
  /** They were told only after the change was sent: the new row may be among them. */
  isLate?: boolean
  /** When it was sent, in milliseconds. */
  at: number
  /** The page that sends it, by its fingerprint: what comes from there stands in one list. */
  from?: string
}

const doubtsIn = (read: () => Doubt[], write: (doubts: Doubt[]) => unknown) => ({
  find: (of: string) => read().find((doubt) => doubt.of === of),
  add: (doubt: Doubt) => write([...read().filter(({ of }) => of !== doubt.of), doubt]),
  forget: (of: string) => write(read().filter((doubt) => doubt.of !== of)),
  areLeft: (from: string) => read().some((doubt) => doubt.from === from),
  /** This row is none of those that may still be missing, however much it looks like them. */
  tellApart: (from: string, row: unknown) =>
    write(read().map((doubt) => (doubt.from === from && doubt.known ? { ...doubt, known: [...doubt.known, row] } : doubt))),
})

/** Those of one page, while it is open. */
export function briefDoubts() {
  let doubts: Doubt[] = []
  return doubtsIn(
    () => doubts,
    (left) => (doubts = left),
  )
}

/** By then people have looked for themselves. */
const longest = 24 * 60 * 60_000

/** Those of a person. The phone keeps them through a restart, and all its windows share them: they are read anew each time. */
export function doubtsOf(user: Id | undefined) {
  const key = `doubts.${user ?? ''}` as const
  return doubtsIn(
    () => (getStorageSync(key) || []).filter(({ at }) => Math.abs(Date.now() - at) < longest),
    (left) => (left.length ? setStorage(key, left) : removeStorage(key)).catch(() => {}),
  )
}

export function fingerprint(value: unknown): string {
  let sum = 5381
  for (const letter of JSON.stringify(value)) sum = (sum * 33) ^ letter.codePointAt(0)!
  return (sum >>> 0).toString(36)
}
