import { afterEach, expect, test, vi } from 'vitest'
import { convert } from './coordinates'
import { currentPosition } from './location'
import { simulatePosition } from './simulated/state'

afterEach(() => {
  vi.useRealTimers()
  simulatePosition()
})

test('a permission question that nobody answers ends with the time limit', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => {} } })
  const position = expect(currentPosition('gcj02', 3000)).rejects.toThrow('定位超时')
  await vi.advanceTimersByTimeAsync(3000)
  await position
  vi.unstubAllGlobals()
})

test('a simulated position is given in the datum that was asked for', async () => {
  simulatePosition({ latitude: 39.909, longitude: 116.3974 })
  expect(await currentPosition('gcj02')).toEqual({ latitude: 39.909, longitude: 116.3974 })
  const satellite = await currentPosition('wgs84')
  expect(satellite.latitude).toBeCloseTo(39.9076, 3)
  expect(satellite.longitude).toBeCloseTo(116.3912, 3)
})

test('places outside China are the same in both', () => {
  const paris = { latitude: 48.8566, longitude: 2.3522 }
  expect(convert(paris, 'wgs84', 'gcj02')).toEqual(paris)
})
