/*
 * Checks where a dragged picture comes to rest beside one other stretch, in the middle of the page
 * and near both of its ends.
 */
import { expect, it } from 'vitest'
import { restingPlace } from './use-drag'

const page = { top: 0, bottom: 800 }
const other = { top: 400, bottom: 496 }

// 96 px high: the picture, and its close mark above it
it.each([
  ['stays where it is free', 100, 100],
  ['moves up from the upper half of another one', 350, 304],
  ['moves down from its lower half', 470, 496],
  ['touches it without covering it', 304, 304],
])('%s', (_case, top, rests) => expect(restingPlace({ top, bottom: top + 96 }, [other], page)).toBe(rests))

it('moves to the side that has room', () => {
  // Above would be 10 - 96 = -86, outside the page, so it goes below.
  expect(restingPlace({ top: 5, bottom: 101 }, [{ top: 10, bottom: 106 }], page)).toBe(106)
  // Below would end at 776 + 96 = 872, past 800, so it goes above: 680 - 96 = 584.
  expect(restingPlace({ top: 690, bottom: 786 }, [{ top: 680, bottom: 776 }], page)).toBe(584)
})
