import { h } from 'vue'
import { late } from '@/shared/loading/late-part'

/** The cities, for a filter bar. Their code comes when the panel opens, which has its full height at once. */
export const CityPanel = late(
  () => import('@/shared/location/AreaList.vue'),
  () => h('div', { style: { height: '60cqh', background: 'linear-gradient(to right, var(--color-fill) 128px, transparent 0)' }, 'aria-busy': true }),
)
