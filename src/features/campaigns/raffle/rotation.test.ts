import { expect, it } from 'vitest'
import { turnsAfter } from './rotation'

const degrees = (turns: number) => turns * 360

it('turns 8 rounds and as far as the sector is away, from the first spin on', () => {
  const first = degrees(turnsAfter(1, 2, 8, 8))
  expect(first).toBe(8 * 360 + 5 * 45 + 22.5)
  expect(degrees(turnsAfter(2, 5, 8, 8)) - first).toBe(8 * 360 - 3 * 45)
  expect(degrees(turnsAfter(2, 2, 8, 8)) - first).toBe(8 * 360)
})

it.each([2, 3, 5, 7, 10])('brings the middle of each of %i sectors to the top', (count) => {
  for (let index = 0; index < count; index++) {
    const middle = (index + 0.5) / count + turnsAfter(3, index, count, 8)
    expect(middle).toBeCloseTo(Math.round(middle))
  }
})
