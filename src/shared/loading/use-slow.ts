import { onScopeDispose, ref, watch } from 'vue'

/** True once something has lasted long enough to be told in words. A short wait shows nothing, so that nothing flickers. */
export function useSlow(lasts: () => boolean, after = 400) {
  const isSlow = ref(false)
  let timer: ReturnType<typeof setTimeout> | undefined

  watch(
    lasts,
    (now) => {
      clearTimeout(timer)
      if (now) timer = setTimeout(() => (isSlow.value = true), after)
      else isSlow.value = false
    },
    { immediate: true },
  )
  onScopeDispose(() => clearTimeout(timer))
  return isSlow
}
