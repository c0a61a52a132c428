import { defineAsyncComponent, h, shallowRef, type Component, type VNode } from 'vue'
import { hasNetwork } from '@/phone/network'
import { msg } from '@/runtime/feedback'
import { startAfresh } from '@/runtime/fresh-start'
import PartNote from './PartNote.vue'
import type { SkeletonShape } from './skeleton'
import Skeleton from './Skeleton.vue'

const patience = 15_000
const tooLate = () => new Promise<never>((_, reject) => setTimeout(reject, patience, new Error('The code did not come')))

function held<Part extends Component>(loader: () => Promise<Part | { default: Part }>, waiting: () => VNode): Part {
  const again = shallowRef<() => void>()

  async function retry() {
    if (!(await hasNetwork())) return msg('当前网络状态不佳，请稍后再试')
    again.value?.()
    again.value = undefined
  }

  return defineAsyncComponent({
    loader: () => Promise.race([loader(), tooLate()]),
    delay: 0,
    loadingComponent: () => (again.value ? h(PartNote, { failed: true, onRetry: retry }) : waiting()),
    onError(reason, ask, _, attempts) {
      // Some browsers never ask again for code that failed once: then only a fresh start of the app helps
      if (attempts > 1 && reason instanceof TypeError) return location.reload()
      again.value = ask
      void startAfresh({ onlyIfReplaced: true })
    },
  }) as Part
}

/**
 * What stands in a sheet or panel, when its code is heavy: it comes when somebody wants to see it. A spinner, or what
 * `waiting` draws, holds its place. Where nothing comes a tap asks again.
 */
export const late = <Part extends Component>(loader: () => Promise<Part | { default: Part }>, waiting = () => h(PartNote)) =>
  held(async () => {
    // A form may lie under it, which no fresh start must empty: only what can come is asked for
    if (!navigator.serviceWorker?.controller && !(await hasNetwork())) throw new Error('There is no network')
    return loader()
  }, waiting)

/** A page's list, with its skeleton. */
export const latePart = (loader: () => Promise<{ default: Component }>, shape: SkeletonShape = 'row') =>
  held(loader, () => h('div', { class: 'cards' }, h(Skeleton, { shape })))
