import { ref } from 'vue'
import { useOnce } from '@/shared/changes/use-once'

interface Wishes {
  /** What the server says; rejects while that can't be known. */
  read?: () => Promise<boolean>
  /** Answers whether the server took it. */
  write: (on: boolean) => Promise<boolean>
}

/** A switch whose state the server keeps, unknown until it has told it. It moves with the finger, and back when `write` did not get through. */
export function useServerSwitch({ read, write }: Wishes) {
  const on = ref<boolean>()

  const { busy: loading, run: load } = useOnce(async () => {
    on.value = await read?.().catch(() => undefined)
  })
  if (read) void load()

  const { busy, run: toggle } = useOnce(async (wanted: boolean) => {
    on.value = wanted
    if (!(await write(wanted).catch(() => false))) on.value = !wanted
  })

  return { on, busy, loading, load, toggle }
}
