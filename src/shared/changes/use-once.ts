import { readonly, ref } from 'vue'

/** Runs the work once at a time, so that a second tap never sends twice. `busy` disables the button meanwhile. */
export function useOnce<Arguments extends unknown[], Result>(work: (...values: Arguments) => Promise<Result>) {
  const busy = ref(false)

  async function run(...values: Arguments): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    try {
      return await work(...values)
    } finally {
      busy.value = false
    }
  }

  return { busy: readonly(busy), run }
}

/** The same where nothing on the screen shows that it is busy. */
export const oneAtATime = <Arguments extends unknown[], Result>(work: (...values: Arguments) => Promise<Result>) => useOnce(work).run
