import { expect, it } from 'vitest'
import { isHarmless } from './place'

it.each([
  [{}, true],
  [{ id: '3', flag: '1' }, true],
  [{ store_id: '12', type: 'mall' }, true],
  [{ code: '' }, true],
  // Whoever these tell of must not wait in the browser
  [{ name: '3' }, false],
  [{ id: '3', name: '李小姐' }, false],
  [{ code: '86021' }, false],
  [{ id: '13800138001' }, false],
  [{ id: '6222021234567890' }, false],
  [{ type: 'eyJhbGciOiJIUzI1NiJ9' }, false],
  [{ user_id: '李小姐' }, false],
])('keeps a query only when it says nothing but which and how: %j', (query, kept) => {
  expect(isHarmless({ path: '/page', query })).toBe(kept)
})
