import { expect, it } from 'vitest'
import { partsOf } from './column-tab'

it.each([
  [{ id: 1, role_type: 1 }, ['followed']],
  [{ id: '2', role_type: 1 }, ['recommended']],
  [{ id: 3, role_type: 0 }, ['cards']],
  [{ id: 21, role_type: '3' }, ['recommended']],
  [{ id: 22, tpl: 'minvideo', role_type: 1 }, ['shortVideos']],
  [{ id: 4, role_type: 0 }, ['videos', 'cards']],
])('draws the tab %o by %o', (tab, parts) => expect(partsOf({ name: '', ...tab })).toEqual(parts))
