import { expect, it } from 'vitest'
import { createApp, h } from 'vue'
import CityFilter from './CityFilter.vue'

it('marks the chosen city, also when a reload has brought back a copy of it', () => {
  const box = document.createElement('div')
  createApp(() => h(CityFilter, { city: { code: '350200', name: '厦门市', id: 1167 } })).mount(box)
  expect([...box.querySelectorAll('[aria-current]')].map(({ textContent }) => textContent)).toEqual(['福建省', '厦门市'])
})
