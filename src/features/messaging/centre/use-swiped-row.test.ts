import { expect, it } from 'vitest'
import { useSwipedRow } from './use-swiped-row'

const at = (clientX: number, clientY: number) => ({ clientX, clientY }) as PointerEvent

function swipe(rows: ReturnType<typeof useSwipedRow>, row: number, ...way: [x: number, y: number][]) {
  rows.down(at(200, 200))
  for (const [x, y] of way) rows.move(row, at(200 + x, 200 + y))
  rows.up()
}

it.each<[string, [number, number][], number | undefined]>([
  ['a short one', [[-40, 0]], undefined],
  [
    'a long one',
    [
      [-20, 4],
      [-60, 20],
    ],
    7,
  ],
  ['one that drifts away', [[-60, 120]], undefined],
  ['one that is steeper than wide', [[-55, 70]], undefined],
  [
    'one that is taken back',
    [
      [-60, 0],
      [-5, 0],
    ],
    undefined,
  ],
  [
    'one that comes back',
    [
      [-60, 0],
      [60, 0],
    ],
    undefined,
  ],
])('%s', (_, way, opened) => {
  const rows = useSwipedRow()
  swipe(rows, 7, ...way)
  expect(rows.opened.value).toBe(opened)
})

it('closes the open row with a tap, and opens others', () => {
  const rows = useSwipedRow()
  swipe(rows, 7, [-60, 0])
  expect(rows.isTap(7)).toBe(false) // the swipe's own end, by mouse
  rows.down(at(0, 0))
  expect([rows.isTap(7), rows.opened.value]).toEqual([false, undefined])
  rows.down(at(0, 0))
  expect(rows.isTap(7)).toBe(true)
})
