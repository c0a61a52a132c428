import { watch } from 'vue'
import { useMemory } from '@/runtime/memory'
import type { Id } from '@/api/types/common'

interface Strip<Value extends Id> {
  tabs: () => readonly { value: Value; name: string }[]
  chosen: () => Value | undefined
  choose: (value: Value) => void
}

/** After a reload the tab that somebody had chosen is chosen again, as soon as it is there. */
export function useKeptTab<Value extends Id>({ tabs, chosen, choose }: Strip<Value>) {
  const memory = useMemory()
  watch(
    () =>
      `tab of ${tabs()
        .map(({ name }) => name)
        .join()}`,
    (strip, former) => {
      const kept = memory[strip]?.value
      const tab = tabs().find(({ value }) => value === kept)
      if (former !== undefined) delete memory[former]
      memory[strip] = { value: undefined, toJSON: () => ({ value: chosen() }) }
      if (tab && kept !== chosen()) choose(tab.value)
    },
    { immediate: true },
  )
}
