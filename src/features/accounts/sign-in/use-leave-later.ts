import { onScopeDispose } from 'vue'
import { back, topRoute } from '@/runtime/navigation'
import { usePage } from '@/runtime/page'
import { wait } from '@/shared/wait'

/** Leaves the page after its last word was read, unless the person has moved on by then. Whoever awaits it sends nothing meanwhile. */
export function useLeaveLater() {
  const { path } = usePage()
  let open = true
  onScopeDispose(() => (open = false))

  return async (milliseconds: number, leave: () => void = back) => {
    await wait(milliseconds)
    if (open && `/${topRoute()}` === path) leave()
  }
}
