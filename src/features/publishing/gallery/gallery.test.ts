import { expect, it } from 'vitest'
import { entriesFor, placeAfter } from './gallery'

const entries = ['a', 'b', 'c'].map((image_url) => ({ image_url, desc: `${image_url}!`, contentNum: 2 }))

it('keeps the words of each picture', () => {
  expect(entriesFor(['b', 'd', 'c'], entries).map(({ desc }) => desc)).toEqual(['b!', '', 'c!'])
})

it.each([
  ['the last of three', 0, ['a', 'b'], 1],
  ['the first, while the third is worked on', 2, ['b', 'c'], 2],
  ['the second, while it is worked on', 1, ['a', 'c'], 1],
  ['none', 1, ['a', 'b', 'c', 'd'], 1],
])('removing %s', (_removed, place, left, then) => {
  expect(placeAfter(place, entries, entriesFor(left, entries))).toBe(then)
})

it('begins anew at the first place', () => {
  expect(placeAfter(0, entries.slice(0, 1), [])).toBe(0)
})
