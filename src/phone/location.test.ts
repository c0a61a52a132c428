/*
 * Checks where a position comes from and in which datum it is given: from the browser, from a
 * simulated point or from the shell. Timers and the simulated point outlive a test, so both are
 * put back after each one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { convert } from './coordinates'
import { currentPosition, placeAt } from './location'
import { simulatePosition } from './simulated/state'

afterEach(() => {
  vi.useRealTimers()
  simulatePosition()
})

test('a permission question that nobody answers ends with the time limit', async () => {
  vi.useFakeTimers()
  // Neither callback is ever called, so only the time limit can settle the race.
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: () => {} } })
  // The expectation is attached before the clock moves, so the rejection finds a handler waiting.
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

test('a shell that only tells the position leaves the rest to the browser', async () => {
  const position = { latitude: 24.5, longitude: 118.1 }
  // There is no `nearby` here, so `placeAt` falls through to the browser's service and the stubbed
  // `fetch`.
  vi.stubGlobal('LumiveyShell', { location: { position: async () => position } })
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: [{ id: '1', name: '中山路' }] }))
  expect(await currentPosition()).toEqual(position)
  expect(await placeAt(position)).toMatchObject({ name: '中山路' })
  vi.unstubAllGlobals()
})

test('places outside China are the same in both', () => {
  const paris = { latitude: 48.8566, longitude: 2.3522 }
  expect(convert(paris, 'wgs84', 'gcj02')).toEqual(paris)
})
