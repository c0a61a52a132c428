import { expect, it } from 'vitest'
import { useRowSwipe } from './use-row-swipe'

type Point = [x: number, y: number]

function finger(swipe: ReturnType<typeof useRowSwipe>, row: string, ...path: Point[]) {
  const element = document.createElement('div')
  Object.defineProperty(element, 'offsetWidth', { value: 350 })
  for (const [name, listener] of Object.entries(swipe.listeners(row))) element.addEventListener(name, listener as EventListener)
  const send = (name: string, [clientX, clientY]: Point) => element.dispatchEvent(new PointerEvent(name, { clientX, clientY }))
  send('pointerdown', [300, 300])
  for (const point of path) send('pointermove', point)
  send('pointerup', path.at(-1) ?? [300, 300])
}

it.each<[string, Point[], string]>([
  [
    'a push to the left opens the row',
    [
      [280, 302],
      [230, 305],
    ],
    'a',
  ],
  [
    'less than 50 px does not',
    [
      [280, 300],
      [255, 300],
    ],
    '',
  ],
  [
    'a scroll that drifts aside does not',
    [
      [295, 340],
      [240, 390],
    ],
    '',
  ],
  [
    'nor one that goes more than 100 px down',
    [
      [280, 300],
      [200, 410],
    ],
    '',
  ],
  ['a tap does not', [[299, 301]], ''],
])('%s', (_, path, open) => {
  const swipe = useRowSwipe()
  finger(swipe, 'a', ...path)
  expect(swipe.open.value).toBe(open)
  expect(swipe.shift('a')).toBe(open ? '-20%' : '0px')
})

it('keeps one row open, until any row is pushed back', () => {
  const swipe = useRowSwipe()
  finger(swipe, 'a', [270, 300], [200, 300])
  finger(swipe, 'b', [270, 300], [200, 300])
  expect([swipe.shift('a'), swipe.shift('b')]).toEqual(['0px', '-20%'])
  finger(swipe, 'b', [330, 300], [370, 300])
  expect(swipe.open.value).toBe('')
})
