import { expect, it } from 'vitest'
import { distanceText, printKilometres, printMetres } from './distance'

it('prints distances, and none from or to an unknown place', () => {
  expect([860.4, 1000, 1000.4, 12_345].map(printMetres)).toEqual(['860米', '1000米', '1.0公里', '12.3公里'])
  expect(distanceText({ latitude: 24.4798, longitude: 118.0894 }, { latitude: '24.4888', longitude: '118.0894' })).toBe('1.0公里')
  expect(distanceText({}, { latitude: 24, longitude: 118 })).toBeUndefined()
  expect(distanceText({ latitude: 24, longitude: 118 }, undefined)).toBeUndefined()
})

it.each([
  [1234.56, '1.23'],
  [5, '0.01'],
  [0, '0.00'],
])('%f metres are %s kilometres', (metres, text) => expect(printKilometres(metres)).toBe(text))
