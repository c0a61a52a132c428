import { expect, it } from 'vitest'
import { framedPart, keepFilled } from './crop'

const landscape = { width: 1200, height: 600 }
const side = 200

it.each([
  ['too small', { x: 0, y: 0, scale: 0.1 }, { x: 0, y: 0, scale: 1 / 3 }],
  ['moved past its edge', { x: 500, y: -80, scale: 1 / 3 }, { x: 100, y: -0, scale: 1 / 3 }],
  ['too large', { x: 0, y: 0, scale: 9 }, { x: 0, y: 0, scale: 4 / 3 }],
])('a picture that is %s comes back and fills the frame', (_what, view, kept) => {
  expect(keepFilled(view, landscape, side)).toEqual(kept)
})

it('cuts out what the frame shows', () => {
  const right = keepFilled({ x: -500, y: 0, scale: 1 / 3 }, landscape, side)
  expect(framedPart(right, landscape, side)).toEqual({ left: 600, top: 0, length: 600 })
})
