import { expect, it, vi } from 'vitest'
import { createApp, h } from 'vue'
import SearchField from './SearchField.vue'

it('searches with the key and the button, not with the Enter that ends a Chinese word', () => {
  const search = vi.fn()
  const place = document.body.appendChild(document.createElement('div'))
  createApp(() => h(SearchField, { modelValue: ' 光子 ', button: '搜索', onSearch: search })).mount(place)
  const input = place.querySelector('input')!

  const press = (init: KeyboardEventInit) => input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', cancelable: true, ...init }))
  expect(press({ isComposing: true })).toBe(false)
  expect(press({ keyCode: 229 })).toBe(false)
  expect(press({ keyCode: 13 })).toBe(true)

  place.querySelector<HTMLButtonElement>('.button')!.click()
  expect(search.mock.calls).toEqual([['光子']])
})
