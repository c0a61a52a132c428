import { defineAsyncComponent, h } from 'vue'

/** The cities, for a filter bar. Their code comes when the panel opens, which has its full height at once. */
export const CityPanel = defineAsyncComponent({
  loader: () => import('@/shared/location/AreaList.vue'),
  loadingComponent: () => h('div', { style: { height: '60cqh' }, 'aria-busy': true }),
  delay: 0,
})
