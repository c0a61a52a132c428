import { defineAsyncComponent, h, type Component } from 'vue'
import type { SkeletonShape } from './skeleton'
import Skeleton from './Skeleton.vue'

const pause = 3000

/** A page's list whose code comes after the page's own. A skeleton stands in for it; over a bad network it is asked for until it comes. */
export const latePart = (loader: () => Promise<{ default: Component }>, shape: SkeletonShape = 'row') =>
  defineAsyncComponent({
    loader,
    loadingComponent: () => h('div', { class: 'cards' }, h(Skeleton, { shape })),
    delay: 0,
    onError: (_, retry) => setTimeout(retry, pause),
  })
