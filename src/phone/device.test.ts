/*
 * Checks that the device id stays steady and that user agents lead to the right platform, model
 * and system. A restart is played by clearing the module registry and importing the module again,
 * so the id held in memory is gone and storage has to bring it back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { describeDevice } from './device'

beforeEach(() => {
  localStorage.clear()
  vi.resetModules()
})

const startApp = () => import('./device')

test('the device id is the same for every caller and after a restart', async () => {
  const { deviceId } = await startApp()
  const [one, other] = await Promise.all([deviceId(), deviceId()])
  vi.resetModules()
  const later = await (await startApp()).deviceId()
  // Sixteen random bytes, two hex digits each, make 32 characters.
  expect(one).toMatch(/^[0-9a-f]{32}$/)
  expect([other, later]).toEqual([one, one])
})

test('a full storage does not keep the id from being steady', async () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  const { deviceId } = await startApp()
  // Nothing could be stored, so the second call is answered from memory.
  expect(await deviceId()).toBe(await deviceId())
})

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8 Build/UD1A) AppleWebKit/537.36', 0, 'android', 'Pixel 8', 'Android 14'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15', 5, 'ios', 'iPhone', 'iOS 17.4'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15', 5, 'ios', 'iPad', 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36', 0, 'other', 'Browser', 'Mac OS X'],
])('%s', (userAgent, touchPoints, platform, model, system) => {
  expect(describeDevice(userAgent, touchPoints)).toMatchObject({ platform, model, system })
})
