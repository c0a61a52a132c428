import { ref } from 'vue'
import { useOnce } from '@/shared/use-once'

/** A switch whose state the server keeps. It moves with the finger, and back when `write` did not get through. */
export function useServerSwitch(write: (on: boolean) => Promise<boolean>) {
  const on = ref(false)
  const { busy, run: toggle } = useOnce(async (wanted: boolean) => {
    on.value = wanted
    if (!(await write(wanted).catch(() => false))) on.value = !wanted
  })
  return { on, busy, toggle }
}
