/*
 * Mounts the real `NearbyPanel` in an element of its own and works it by the words on its buttons.
 * The tests read which entries are marked and what is passed to `onChoose`.
 */
import { expect, it, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import NearbyPanel, { type NearbyPlace } from './NearbyPanel.vue'

/**
 * `modelValue` stays as given: a choice reaches the mock but is not handed back to the panel.
 */
function open(area: { name: string; code: number }[], modelValue?: NearbyPlace) {
  const choose = vi.fn()
  const place = document.createElement('div')
  createApp(() =>
    h(NearbyPanel, {
      nearby: [
        { name: '500米', value: 500 },
        { name: '1公里', value: 1000 },
      ],
      area,
      modelValue,
      onChoose: choose,
    }),
  ).mount(place)
  const tap = async (name: string) => {
    // A name that no button has is passed over silently, so a misspelt one shows only in the
    // checks that follow.
    Array.from(place.querySelectorAll('button'))
      .find(({ textContent }) => textContent?.trim() === name)
      ?.click()
    // Vue redraws in the next tick; before it the marks would be the old ones.
    await nextTick()
  }
  return {
    choose,
    tap,
    names: () => Array.from(place.querySelectorAll('button'), ({ textContent }) => textContent?.trim()),
    marked: () => Array.from(place.querySelectorAll('[aria-current]'), ({ textContent }) => textContent?.trim()),
  }
}

it('changes nothing before a distance or a district was tapped, and sends one of the two', async () => {
  const panel = open([
    { name: '思明区', code: 350203 },
    { name: '湖里区', code: 350206 },
  ])
  expect(panel.marked()).toEqual(['附近'])
  // Opening the districts marks the first of them, though it is not chosen yet.
  await panel.tap('区域')
  expect(panel.marked()).toEqual(['区域', '思明区'])
  expect(panel.choose).not.toHaveBeenCalled()
  await panel.tap('湖里区')
  expect(panel.choose.mock.calls).toEqual([[{ name: '湖里区', area: 350206 }]])
})

it('opens at what is chosen, and offers no districts where there are none', () => {
  expect(open([{ name: '思明区', code: 350203 }], { name: '思明区', area: 350203 }).marked()).toEqual(['区域', '思明区'])
  // Without districts the button 区域 is missing too.
  expect(open([]).names()).toEqual(['附近', '500米', '1公里'])
})
