import { watch } from 'vue'
import { recall, useMemory } from '@/runtime/memory'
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
      const kept = recall(memory, strip, chosen)
      const tab = tabs().find(({ value }) => value === kept)
      if (former !== undefined) delete memory[former]
      if (tab && kept !== chosen()) choose(tab.value)
    },
    { immediate: true },
  )
}
