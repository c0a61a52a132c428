import { defineAsyncComponent, h } from 'vue'

/** The cities, for a filter bar. Their code comes when the panel opens, which has its full height at once. */
export const CityPanel = defineAsyncComponent({
  loader: () => import('@/shared/location/AreaList.vue'),
  loadingComponent: () =>
    h('div', { style: { height: '60cqh', background: 'linear-gradient(to right, var(--color-fill) 128px, transparent 0)' }, 'aria-busy': true }),
  delay: 0,
})
