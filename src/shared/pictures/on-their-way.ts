import { computed, inject, onScopeDispose, provide, shallowReactive, type InjectionKey } from 'vue'

type Busy = () => boolean
const grids: InjectionKey<Set<Busy>> = Symbol('pictures of a form')

export const notStored = '图片还没有上传完成'

/** For a form: whether pictures that were picked in it are still on their way. */
export function usePicturesOnTheirWay(): Busy {
  const inside = shallowReactive(new Set<Busy>())
  provide(grids, inside)
  return () => Array.from(inside).some((isBusy) => isBusy())
}

/** For what sends them. */
export function tellForm(isBusy: Busy) {
  const form = inject(grids, undefined)
  form?.add(isBusy)
  onScopeDispose(() => form?.delete(isBusy))
}

/** For a part of a form that asks for pictures: nobody is asked for one that is on its way. */
export function usePictureFault(fault: () => string | undefined) {
  const areOnTheirWay = usePicturesOnTheirWay()
  tellForm(areOnTheirWay)
  return computed(() => fault() && (areOnTheirWay() ? notStored : fault()))
}
