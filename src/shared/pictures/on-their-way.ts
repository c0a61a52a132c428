import { inject, onScopeDispose, provide, type InjectionKey } from 'vue'

type Busy = () => boolean
const grids: InjectionKey<Set<Busy>> = Symbol('pictures of a form')

/** For a form: whether pictures that were picked in it are still on their way. */
export function usePicturesOnTheirWay(): Busy {
  const inside = new Set<Busy>()
  provide(grids, inside)
  return () => Array.from(inside).some((isBusy) => isBusy())
}

/** For what sends them. */
export function tellForm(isBusy: Busy) {
  const form = inject(grids, undefined)
  form?.add(isBusy)
  onScopeDispose(() => form?.delete(isBusy))
}
