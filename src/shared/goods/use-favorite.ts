import { ref } from 'vue'
import type { Id } from '@/api/types/common'
import type { LoadedRecord } from '@/shared/loading/use-record'
import { useKeeping, type KeptGoods } from './use-keeping'

/**
 * The heart of a goods page. Each tap shows at once, and what the last one said is what is kept, however fast somebody
 * taps. `record` is the page's, which tells by `setKept` how it stands: one that was on its way during a tap may be
 * older than it, and is asked for again.
 */
export function useFavorite(id: Id, kind: KeptGoods['kind'] = '医美', record?: Pick<LoadedRecord<unknown>, 'state' | 'load'>) {
  /** What is shown, and what the server has. */
  const favorite = ref(false)
  let kept = false
  let isOutdated = false
  const { busy, run } = useKeeping((now) => (kept = now))

  async function toggle() {
    favorite.value = !favorite.value
    if (busy.value) return
    while (favorite.value !== kept) {
      const wanted = favorite.value
      await run({ id, kind }, wanted)
      if (kept !== wanted) favorite.value = kept
    }
    if (!isOutdated && record?.state !== 'loading') return
    isOutdated = false
    void record?.load()
  }

  function setKept(is: boolean) {
    if (busy.value) isOutdated = true
    else favorite.value = kept = is
  }

  return { favorite, toggle, setKept }
}
