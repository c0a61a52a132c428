import { defineAsyncComponent, h, type Component } from 'vue'
import Skeleton from './Skeleton.vue'

const pause = 3000

/** Posts that stand side by side. */
export const tiles: Component = () => h(Skeleton, { shape: 'post' })

/** A page's list whose code comes after the page's own. A skeleton stands in for it; over a bad network it is asked for until it comes. */
export const latePart = (loader: () => Promise<{ default: Component }>, skeleton: Component = Skeleton) =>
  defineAsyncComponent({ loader, loadingComponent: () => h('div', { class: 'cards' }, h(skeleton)), delay: 0, onError: (_, retry) => setTimeout(retry, pause) })
