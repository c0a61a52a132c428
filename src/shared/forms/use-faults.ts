import { computed, nextTick, shallowRef } from 'vue'

/** A field, the words for it, and when they are due; without a test, while the field is empty or blank. */
export type Rule<Draft> = readonly [field: keyof Draft & string, words: string, isWrong?: (draft: Draft) => boolean]

const isEmpty = (value: unknown) =>
  (typeof value === 'string' && !value.trim()) || value === undefined || value === null || (Array.isArray(value) && !value.length)
const isBroken = <Draft extends object>([field, , isWrong]: Rule<Draft>, draft: Draft) => (isWrong ? isWrong(draft) : isEmpty(draft[field]))

/** The first rule that does not hold yet. */
export const firstFault = <Draft extends object>(draft: Draft, rules: readonly Rule<Draft>[]) => rules.find((rule) => isBroken(rule, draft))

/**
 * Checks a form in the order of its rules. The first fault is told beside its field, which comes into sight, until it
 * is mended: give each field its own, as in `:fault="faults.name"`. With `all`, every fault is told at once.
 */
export function useFaults<Draft extends object>(draft: Draft, rules: readonly Rule<Draft>[], { all = false } = {}) {
  const told = shallowRef<readonly Rule<Draft>[]>([])
  const faults = computed(
    () =>
      Object.fromEntries(told.value.filter((rule) => isBroken(rule, draft)).map(([field, words]) => [field, words])) as Partial<Record<keyof Draft, string>>,
  )

  function isSound(): boolean {
    const found = firstFault(draft, rules)
    // Told anew each time, so that the field comes into sight again
    told.value = []
    void nextTick(() => (told.value = !found ? [] : all ? rules : [found]))
    return !found
  }

  return { faults, isSound }
}
