import { onScopeDispose } from 'vue'
import { back, topRoute } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'

/** Leaves the page after its last word was read, unless the person has moved on by then. */
export function useLeaveLater() {
  const { path } = usePage()
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  return (milliseconds: number, leave: () => void = back) => {
    timer = setTimeout(() => {
      if (`/${topRoute()}` === path) leave()
    }, milliseconds)
  }
}
