/*
 * Takes the shop filter through a row of choices and compares the bar's labels with the query
 * fields after each. It covers the order, the switch for the nearest, and the place.
 */
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { useShopFilter, type ShopFilter } from './use-shop-filter'

it('has one order in force, and says which', () => {
  const filter = ref<ShopFilter>({})
  const apply = vi.fn()
  const { items, toggleNearest, choosePlace, chooseOrder } = useShopFilter(filter, apply)
  // An entry in brackets is pressed or active.
  const bar = () => items.value.map(({ label, pressed, active }) => (pressed || active ? `[${label}]` : label)).join(' ')
  const best = { name: '评分最高', value: 'star' }

  expect(bar()).toBe('离我最近 附近 智能排序')
  chooseOrder(best)
  expect([bar(), filter.value.orderby]).toEqual(['离我最近 附近 [评分最高]', 'star'])
  toggleNearest()
  // Both the switch and the order entry show it, while `orderby` is empty because no
  // `nearestFirst` was given.
  expect([bar(), filter.value.orderby]).toEqual(['[离我最近] 附近 [离我最近]', undefined])
  // The same order again: it is not in force any more
  chooseOrder(best)
  expect([bar(), filter.value.orderby]).toEqual(['离我最近 附近 [评分最高]', 'star'])
  apply.mockClear()
  chooseOrder(best)
  expect(apply).not.toHaveBeenCalled()

  choosePlace({ name: '1公里', nearby: 1000 })
  // Each place sets both fields, so the district clears the 1000 of the distance before it.
  choosePlace({ name: '湖里区', area: 350206 })
  expect([bar(), filter.value]).toEqual(['离我最近 [湖里区] [评分最高]', { orderby: 'star', nearby: undefined, area: 350206 }])
})
